/*
 * Puts together the application for one vehicle class: its state on top, a row for each required
 * paper, the vehicle's form, and the bar that sends it all. `useApplication` holds the form and
 * knows what still blocks sending. Rows and form fields register their views under their names
 * through `place`, and `goToGate` looks them up there to lead the user to the first blocker.
 */
import type { PerformerDocumentsState } from "@quorvel/contract/performer-documents";
import type { PerformerDocumentKind } from "@quorvel/contract/shared";
import type { CargoSubcategory } from "@quorvel/contract/vehicle";
import { useRef } from "react";
import { Keyboard, type ScrollView, View } from "react-native";
import { findDocument } from "#/api/admission";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { moveFocus } from "#/platform/window/focus";
import { usePlaces } from "#/ui/form/usePlaces";
import { Rows } from "#/ui/kit/Row";
import { type Reveal, ScreenScroll } from "#/ui/kit/ScreenScroll";
import { AdmissionHead } from "./AdmissionHead";
import { DISC, DocumentRow } from "./DocumentRow";
import type { VehicleField } from "./gates";
import { ApplyBar } from "./vehicle/ApplyBar";
import { CargoVehicleForm } from "./vehicle/CargoVehicleForm";
import { useApplication } from "./vehicle/useApplication";

type Props = {
  state: PerformerDocumentsState;
  subcategoryId: CargoSubcategory;
  /**
   * The screen refetches the documents and the work mode together here, while the vehicle's record
   * has its own `readVehicleAgain`.
   */
  onReadAgain: () => void;
};

/** The papers and the vehicle's record, and the button that sends both to review. */
export function CargoApplication({ state, subcategoryId, onReadAgain }: Props) {
  const { navigate } = useStack<PerformerStackParams>();
  // May be undefined if the server lists no admission for this class. The head and the paper rows
  // are then left out, but the form and the bar remain.
  const entry = state.admission.find((each) => each.subcategoryCode === subcategoryId);
  const scroll = useRef<ScrollView>(null);
  const reveal = useRef<Reveal>(null);
  // The top of the screen tells the application's new state.
  const onSent = () => scroll.current?.scrollTo({ y: 0, animated: true });
  const application = useApplication({ ...state, subcategoryId, onSent });
  const { place, find } = usePlaces<PerformerDocumentKind | VehicleField>();

  // Data that couldn't be read is dealt with before the gates: it is read again, and nothing is
  // scrolled. Otherwise the first gate wins. For example, a first gate whose `document` is
  // "vehicle_photo" finds the view that `place("vehicle_photo")` registered, scrolls to it and
  // moves the focus there.
  const goToGate = () => {
    const { unread, gates } = application;
    if (unread === "documents") return onReadAgain();
    if (unread === "vehicle") return application.readVehicleAgain();
    // The empty object covers an empty list of gates: `name` is then undefined and the function
    // ends without doing anything.
    const { document, field } = gates[0] ?? {};
    const name = document ?? field;
    const target = name && find(name);
    if (!target) return;
    Keyboard.dismiss();
    reveal.current?.(target);
    moveFocus(target);
  };

  return (
    <ScreenScroll
      ref={scroll}
      reveal={reveal}
      testID="cargo-admission-content"
      head={entry && <AdmissionHead entry={entry} subcategoryId={subcategoryId} />}
      bar={<ApplyBar application={application} onGate={goToGate} />}
    >
      <Rows leadWidth={DISC}>
        {entry?.requiredKinds.map((kind) => (
          <View key={kind} ref={place(kind)} testID={`cargo-document-${kind}`}>
            <DocumentRow
              kind={kind}
              document={findDocument(state.documents, kind, subcategoryId)}
              onOpen={() => navigate("PerformerDocumentUpload", { kind, subcategoryId })}
            />
          </View>
        ))}
      </Rows>
      <CargoVehicleForm application={application} place={place} />
    </ScreenScroll>
  );
}
