import { memo } from "react";
import { fill } from "#/i18n/fill";
import { formatPrice } from "#/i18n/money";
import { wallet } from "#/i18n/ru/mode/performer/wallet";
import { MoneyRow } from "#/ui/kit/MoneyRow";
import { Tag } from "#/ui/kit/Tag";
import { Touchable } from "#/ui/kit/Touchable";
import { useTheme } from "#/ui/theme";
import {
  formatRuDate,
  formatRuDateTime,
  type PayoutCardModel,
  pickStatusBadge,
} from "../payout/payoutCard";

type Props = { model: PayoutCardModel; onOpen: (payoutId: string) => void };

export const WalletCard = memo(function WalletCard({ model, onOpen }: Props) {
  const { words } = useTheme();
  const { payoutId, status } = model;
  const isStuck = status === "paused" || status === "failed";
  return (
    <Touchable onPress={() => onOpen(payoutId)} testID={`perf-wallet-card-${payoutId.slice(0, 8)}`}>
      <MoneyRow
        title={model.taskTitle}
        state={
          <Tag
            icon={isStuck ? "alert-triangle" : undefined}
            text={wallet.status[status]}
            tone={pickStatusBadge(status, words)}
          />
        }
        text={renderSubline(model)}
        textColor={isStuck ? "danger" : undefined}
        label={wallet.card_net_label}
        sum={formatPrice(model.amountKop)}
        sumColor="payoutText"
        isVoid={status === "cancelled"}
      />
    </Touchable>
  );
});

function renderSubline({ sublineKey, sublineDate }: PayoutCardModel): string {
  const format = sublineKey === "paid_at" ? formatRuDateTime : formatRuDate;
  return fill(wallet.subline[sublineKey], { date: format(sublineDate) });
}
