import { useLknpdRevoke } from "#/api/taxCabinet";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { lknpd_bind as texts } from "#/i18n/ru/mode/performer/lknpd_bind";
import { useFormError } from "#/ui/form/useFormError";
import { Button } from "#/ui/kit/Button";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { StateHead } from "#/ui/kit/StateHead";
import { BindingError } from "./BindingError";

export function BoundCabinet({ phone }: { phone: string | null }) {
  const { mutateAsync: revoke, isPending } = useLknpdRevoke();
  const { error, tell, clear } = useFormError(texts.title);
  const unbind = () => {
    clear();
    // Also told to a performer who has left the screen: receipts go on being made in their name.
    revoke().catch((failure: unknown) => tell(apiErrorMessage(failure)));
  };
  return (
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
          <BindingError error={error} />
          <Button
            label={texts.revoke_btn}
            accessibilityLabel={isPending ? texts.revoking : texts.revoke_btn}
            variant="ghost"
            loading={isPending}
            onPress={unbind}
            testID="perf-lknpd-revoke"
          />
        </>
      }
    />
  );
}
