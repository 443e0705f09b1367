import type { PerformerDocumentsState } from "@quorvel/contract/performer-documents";
import type { CargoSubcategory } from "@quorvel/contract/vehicle";
import { useNavigation } from "@react-navigation/native";
import { useShallow } from "zustand/react/shallow";
import { useApplyWithVehicle, useCargoVehicle } from "#/api/admission";
import { apiErrorMessage } from "#/i18n/apiErrorMessage";
import { createTaskDraftStore } from "#/screens/shared/task/taskDrafts";
import { useAuthStore } from "#/session/session";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { type KeptEdits, useKeptEdits } from "../keptEdits";
import { readApplication } from "./application";
import { type VehicleForm, vehicleForm } from "./record";

type Input = PerformerDocumentsState & {
  subcategoryId: CargoSubcategory;
  onSent: () => void;
};

/** The form of the vehicle's record, and sending it to review. */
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
  const held = vehicleForm(saved.data?.vehicle, name);
  const { edits, change, forget } = useKeptEdits(
    useDrafts,
    subcategoryId,
    saved.data && textOf(held),
  );
  // Fields that the user hasn't edited follow the server.
  const form = { ...held, ...edits };
  const entry = admission.find(({ subcategoryCode }) => subcategoryCode === subcategoryId);
  const read = readApplication({ documents, entry, subcategoryId, saved, form, name });
  const { vehicle, gates, stage } = read;

  const send = async () => {
    if (!vehicle || gates.length > 0 || stage !== "open" || isPending) return;
    try {
      await mutateAsync(vehicle);
      forget(edits);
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

const useDrafts = createTaskDraftStore<KeptEdits<VehicleForm>>("perf-vehicle-draft");

/** Without the VAT rate: the performer declares it in their profile, not in this form. */
const textOf = (held: VehicleForm): string => JSON.stringify({ ...held, vatRate: null });

export type Application = ReturnType<typeof useApplication>;
