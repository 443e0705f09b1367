import { useState } from "react";
import { useUpdateSettings } from "#/api/account";
import { homeLocation as texts } from "#/i18n/ru/mode/performer/homeLocation";
import { useAuthStore } from "#/session/session";
import { useFormError } from "#/ui/form/useFormError";
import { BottomBar } from "#/ui/kit/BottomBar";
import { Button } from "#/ui/kit/Button";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { Text } from "#/ui/kit/Text";
import { useGoBack } from "#/ui/kit/useGoBack";
import { FoundAddress } from "#/ui/map/pin/FoundAddress";
import { PinMap } from "#/ui/map/pin/PinMap";
import { usePinMap } from "#/ui/map/pin/usePinMap";
import { usePlaceLookup } from "#/ui/map/pin/usePlaceLookup";
import { initialHomeCamera } from "./homeCamera";

/** Picks the performer's home on a map. Only the point is saved; the address helps to find it. */
export function PerformerHomeLocationScreen() {
  const lookup = usePlaceLookup({ radiusMeters: 100 });
  const pin = usePinMap(useOpening(), { lookup, device: "offered" });
  const { save, isSaving, error } = useSaveHome();
  return (
    <InnerScreen title={texts.title} backTestID="perf-home-back">
      <PinMap pin={pin} testPrefix="perf-home" />
      <BottomBar>
        <FoundAddress isKnown={lookup.isReady} address={lookup.lastAddress?.value} />
        <Text variant="label" color="textSecondary">
          {texts.hint}
        </Text>
        {error !== null && (
          <Text variant="secondary" color="danger" role="alert">
            {error}
          </Text>
        )}
        <Button
          label={texts.confirm}
          loading={isSaving}
          onPress={() => void save(pin.centre())}
          testID="perf-home-confirm"
        />
      </BottomBar>
    </InnerScreen>
  );
}

/** The map's first view. It stays the same when the user's record is read again. */
const useOpening = () =>
  useState(() => initialHomeCamera(useAuthStore.getState().user?.homeLocation))[0];

function useSaveHome() {
  const goBack = useGoBack();
  const { mutateAsync: update, isPending } = useUpdateSettings();
  const { error, tell, clear } = useFormError(texts.title);
  const save = async ({ lat, lng }: { lat: number; lng: number }) => {
    clear();
    try {
      await update({ homeLocation: { latitude: lat, longitude: lng } });
      goBack();
    } catch {
      tell(texts.save_failed);
    }
  };
  return { save, isSaving: isPending, error };
}
