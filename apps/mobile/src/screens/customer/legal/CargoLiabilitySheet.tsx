import { cargo_liability } from "#/i18n/ru/cargo_liability";
import { Bullet } from "#/ui/kit/Bullet";
import { LegalSheet } from "./LegalSheet";
import { LegalSheetLinks } from "./LegalSheetLinks";

type Props = {
  visible: boolean;
  onClose: () => void;
  onOpenOffer: () => void;
  onOpenAbout: () => void;
};

/** Who is liable for damaged or lost cargo. */
export const CargoLiabilitySheet = ({ visible, onClose, ...targets }: Props) => (
  <LegalSheet
    visible={visible}
    onClose={onClose}
    title={cargo_liability.title}
    footer={<LegalSheetLinks {...targets} testID="cargo-liability" />}
    testID="cargo-liability-sheet"
  >
    {cargo_liability.items.map((item) => (
      <Bullet key={item}>{item}</Bullet>
    ))}
  </LegalSheet>
);
