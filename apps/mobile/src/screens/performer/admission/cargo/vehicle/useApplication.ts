import type { PerformerDocumentsState } from "@quorvel/contract/performer-documents";
import type { CargoSubcategory } from "@quorvel/contract/vehicle";
import { useNavigation } from "@react-navigation/native";
import { useState } from "react";
import { useShallow } from "zustand/react/shallow";
import { useApplyWithVehicle, useCargoVehicle } from "../../../../../api/admission";
import { apiErrorMessage } from "../../../../../i18n/apiErrorMessage";
import { useAuthStore } from "../../../../../session/session";
import { AppDialog } from "../../../../../ui/dialog/dialogStore";
import { readApplication } from "./application";
import { type VehicleForm, vehicleForm } from "./record";

type Input = PerformerDocumentsState & {
  subcategoryId: CargoSubcategory;
  isReady: boolean;
  onSent: () => void;
};

/** The vehicle's record as it is being filled in, and the way to send it to review. */
export function useApplication({ documents, admission, subcategoryId, isReady, onSent }: Input) {
  const navigation = useNavigation();
  const saved = useCargoVehicle(subcategoryId);
  const { mutateAsync, isPending } = useApplyWithVehicle(subcategoryId);
  const name = useAuthStore(
    useShallow(({ user }) => ({
      firstName: user?.firstName ?? "",
      lastName: user?.lastName ?? "",
    })),
  );
  // What nobody has touched follows the server.
  const [edits, setEdits] = useState<Partial<VehicleForm>>({});
  const form = { ...vehicleForm(saved.data?.vehicle, name), ...edits };
  const entry = admission.find(({ subcategoryCode }) => subcategoryCode === subcategoryId);
  const read = readApplication({ documents, entry, subcategoryId, isReady, saved, form, name });
  const { vehicle, gates, stage } = read;

  const send = async () => {
    if (!vehicle || gates.length > 0 || stage !== "open" || isPending) return;
    const { userId } = useAuthStore.getState();
    try {
      await mutateAsync(vehicle);
      // What was typed meanwhile has yet to be sent.
      setEdits((latest) => (latest === edits ? {} : latest));
      onSent();
      if (!navigation.isFocused()) return;
      AppDialog.alert(
        "Заявка на проверке",
        "Данные войдут в накладную при принятии следующей перевозки.",
      );
    } catch (failure) {
      // Whoever has signed in since has nothing to do with it.
      if (useAuthStore.getState().userId !== userId) return;
      AppDialog.alert("Не удалось сохранить", apiErrorMessage(failure));
    }
  };
  return {
    ...read,
    form,
    name,
    isVehicleLost: saved.isError,
    isSending: isPending,
    change: (changes: Partial<VehicleForm>) => setEdits((latest) => ({ ...latest, ...changes })),
    readVehicleAgain: () => void saved.refetch(),
    send: () => void send(),
  };
}

export type Application = ReturnType<typeof useApplication>;
