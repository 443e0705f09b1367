import { View } from "react-native";
import { business_customer as texts } from "#/i18n/ru/business_customer";
import { common } from "#/i18n/ru/common";
import { Button } from "#/ui/kit/Button";
import { Section } from "#/ui/kit/Section";
import { AuthorityPaperField } from "../paper/AuthorityPaperField";
import type { ProfileActions } from "./useProfileActions";

/** Sends a new power of attorney before the old one expires. */
export function Renewal({ renewal, actions }: Pick<ProfileActions, "renewal" | "actions">) {
  const { paper, send, cancel } = renewal;
  const { busy, running, prepare } = actions;
  return (
    <Section title={texts.renew_poa} hint={texts.renew_poa_hint}>
      <AuthorityPaperField
        paper={paper}
        label={texts.renew_poa_upload}
        busy={busy}
        loading={running === "paper"}
        onSelect={() => prepare("paper", paper.select, paper.failureText)}
      />
      <View>
        <Button
          label={texts.renew_poa_send}
          disabled={busy || !paper.paper}
          loading={running === "renew"}
          onPress={send}
        />
        <Button label={common.cancel} variant="plain" disabled={busy} onPress={cancel} />
      </View>
    </Section>
  );
}
