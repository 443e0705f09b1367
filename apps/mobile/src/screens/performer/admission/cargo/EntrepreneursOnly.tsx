import type { CargoSubcategory } from "@quorvel/contract/vehicle";
import { become_ip_npd as texts } from "#/i18n/ru/mode/performer/become_ip_npd";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Button } from "#/ui/kit/Button";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { StateHead } from "#/ui/kit/StateHead";
import { Vehicle } from "./AdmissionHead";

/** Only entrepreneurs may carry cargo: this leads other performers to becoming one. */
export function EntrepreneursOnly({ subcategoryId }: { subcategoryId: CargoSubcategory }) {
  // The `testID` below is the same as in CargoApplication. The screen shows only one of the two at
  // a time, so the id stays unique.
  const { navigate } = useStack<PerformerStackParams>();
  return (
    <ScreenScroll
      testID="cargo-admission-content"
      head={
        <StateHead
          tone="todo"
          picture={<Vehicle subcategoryId={subcategoryId} state="todo" />}
          title={texts.accept_title}
          body={texts.admission_body}
        />
      }
      bar={
        <>
          <Button
            label={texts.how_btn}
            onPress={() => navigate("PerformerBecomeIpNpd")}
            testID="cargo-admission-become-ip"
          />
          <Button
            label={texts.already_ip_btn}
            variant="plain"
            onPress={() => navigate("PerformerIpStatus")}
          />
        </>
      }
    />
  );
}
