import { useState } from "react";
import { Keyboard } from "react-native";
import type { CustomerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";

/** Shows a power of attorney, whether it is a document or a photo of one. */
export function usePaperViewer() {
  const navigation = useStack<CustomerStackParams>();
  const [photo, setPhoto] = useState<string>();
  return {
    show(uri: string, isPdf: boolean): void {
      // Its address may have come late.
      if (!navigation.isFocused()) return;
      Keyboard.dismiss();
      if (isPdf) navigation.navigate("BusinessDocument", { uri });
      else setPhoto(uri);
    },
    lightbox: <PhotoLightbox uri={photo} onClose={() => setPhoto(undefined)} cacheMedia={false} />,
  };
}
