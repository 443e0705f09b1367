import { lknpd_bind as texts } from "../../../../i18n/ru/mode/performer/lknpd_bind";
import { Button } from "../../../../ui/kit/Button";
import { ScreenScroll } from "../../../../ui/kit/ScreenScroll";
import { StateHead } from "../../../../ui/kit/StateHead";
import { BindingError } from "./BindingError";
import type { Binding } from "./useBinding";

type Props = { phone: string | null; binding: Binding };

export const BoundCabinet = ({ phone, binding }: Props) => (
  <ScreenScroll
    head={
      <StateHead
        tone="done"
        icon="check-circle"
        title={texts.bound_title}
        body={phone === null ? texts.bound_body : `${texts.bound_body} (${phone})`}
      />
    }
    bar={
      <>
        <BindingError binding={binding} />
        <Button
          label={texts.revoke_btn}
          accessibilityLabel={binding.isRevoking ? texts.revoking : texts.revoke_btn}
          variant="ghost"
          loading={binding.isRevoking}
          onPress={binding.onRevoke}
          testID="perf-lknpd-revoke"
        />
      </>
    }
  />
);
