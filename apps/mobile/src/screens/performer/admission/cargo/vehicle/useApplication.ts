import type { PerformerDocumentsState } from "@quorvel/contract/performer-documents";
import type { CargoSubcategory } from "@quorvel/contract/vehicle";
import { useNavigation } from "@react-navigation/native";
import { useEffect } from "react";
import { useShallow } from "zustand/react/shallow";
import { useApplyWithVehicle, useCargoVehicle } from "../../../../../api/admission";
import { apiErrorMessage } from "../../../../../i18n/apiErrorMessage";
import { useAuthStore } from "../../../../../session/session";
import { AppDialog } from "../../../../../ui/dialog/dialogStore";
import { createTaskDraftStore } from "../../../../shared/task/taskDrafts";
import { readApplication } from "./application";
import { type VehicleForm, vehicleForm } from "./record";

type Input = PerformerDocumentsState & {
  subcategoryId: CargoSubcategory;
  onSent: () => void;
};

/** The vehicle's record as it is being filled in, and the way to send it to review. */
export function useApplication({ documents, admission, subcategoryId, onSent }: Input) {
  const navigation = useNavigation();
  const saved = useCargoVehicle(subcategoryId);
  const { mutateAsync, isPending } = useApplyWithVehicle(subcategoryId);
  const name = useAuthStore(
    useShallow(({ user }) => ({
      firstName: user?.firstName ?? "",
      lastName: user?.lastName ?? "",
    })),
  );
  const { edits, change, forget } = useEdits(subcategoryId);
  // What nobody has touched follows the server.
  const form = { ...vehicleForm(saved.data?.vehicle, name), ...edits };
  const entry = admission.find(({ subcategoryCode }) => subcategoryCode === subcategoryId);
  const read = readApplication({ documents, entry, subcategoryId, saved, form, name });
  const { vehicle, gates, stage } = read;

  const send = async () => {
    if (!vehicle || gates.length > 0 || stage !== "open" || isPending) return;
    try {
      await mutateAsync(vehicle);
      forget();
      onSent();
      if (!navigation.isFocused()) return;
      AppDialog.alert(
        "Заявка на проверке",
        "Данные войдут в накладную при принятии следующей перевозки.",
      );
    } catch (failure) {
      AppDialog.alert("Не удалось сохранить", apiErrorMessage(failure));
    }
  };
  return {
    ...read,
    form,
    name,
    isVehicleLost: saved.isLoadingError,
    isSending: isPending,
    change,
    readVehicleAgain: () => void saved.refetch(),
    send: () => void send(),
  };
}

const useKeptEdits = createTaskDraftStore<Partial<VehicleForm>>("perf-vehicle-draft");

/** What is typed lasts as long as its screen, also when the phone ends the application meanwhile. */
function useEdits(subcategoryId: CargoSubcategory) {
  const { setDraft, clearDraft, purgeExpired } = useKeptEdits.getState();
  const latest = () => useKeptEdits.getState().drafts[subcategoryId];
  const edits = useKeptEdits(({ drafts }) => drafts[subcategoryId]);
  useEffect(() => {
    purgeExpired(subcategoryId);
    return () => clearDraft(subcategoryId);
  }, [subcategoryId, purgeExpired, clearDraft]);
  return {
    edits,
    change: (changes: Partial<VehicleForm>) => setDraft(subcategoryId, { ...latest(), ...changes }),
    /** Once they are sent. What was typed meanwhile has yet to be. */
    forget: () => latest() === edits && clearDraft(subcategoryId),
  };
}

export type Application = ReturnType<typeof useApplication>;
