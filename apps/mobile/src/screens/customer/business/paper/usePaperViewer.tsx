import { useState } from "react";
import { Keyboard } from "react-native";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";

/** Shows a power of attorney, as a document or as a photo. */
export function usePaperViewer() {
  const navigation = useStack<CustomerStackParams>();
  const [photo, setPhoto] = useState<string>();
  return {
    show(uri: string, isPdf: boolean): void {
      // The customer may have left the screen while the address was loading.
      if (!navigation.isFocused()) return;
      Keyboard.dismiss();
      if (isPdf) navigation.navigate("BusinessDocument", { uri });
      else setPhoto(uri);
    },
    lightbox: <PhotoLightbox uri={photo} onClose={() => setPhoto(undefined)} cacheMedia={false} />,
  };
}
