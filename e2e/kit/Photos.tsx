/*
 * Shows photos as thumbnails that open in a lightbox, and below them photo slots that are filled,
 * empty or busy. One picture is drawn right here as SVG, another may come from an address in the
 * page's query, and a third is missing. Thumbnails and the zoom of the first slot all write to
 * `open`, which the single `PhotoLightbox` at the end reads.
 */
import { useState } from "react";
import { Pressable, StyleSheet, View } from "react-native";
import { Beside } from "#/ui/kit/Beside";
import { Icon } from "#/ui/kit/Icon";
import { PhotoSlot } from "#/ui/kit/PhotoSlot";
import { CachedImage } from "#/ui/media/CachedImage";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";
import { radius, space } from "#/ui/metrics";
import { Sample, Samples } from "./Sample";

/**
 * The markup has to be encoded, because a bare `#`, as in the colours, would begin the fragment of
 * the address and cut the picture off there. The drawing is 400 × 300 units shown at 1600 × 1200,
 * so it is large enough to be zoomed.
 */
const room = `data:image/svg+xml,${encodeURIComponent(`
<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 300" width="1600" height="1200">
  <path fill="#d9e4dc" d="M0 0h400v220H0z"/><path fill="#b98b5e" d="M0 220h400v80H0z"/>
  <path fill="#8fb8d8" stroke="#fff" stroke-width="8" d="M40 40h90v100H40zM85 40v100"/>
  <path fill="#7a5335" d="M230 60h130v180H230z"/><path stroke="#5a3b24" stroke-width="3" d="M295 60v180"/>
  <circle cx="285" cy="150" r="4" fill="#f5c76a"/><circle cx="305" cy="150" r="4" fill="#f5c76a"/>
  <path fill="#2e8b57" d="M60 190h120v50H60zM50 205h20v45H50zM170 205h20v45h-20z"/>
</svg>`)}`;

/** The address of a photo on the server comes with the page's: `?photo=/photo.svg#photos`. */
const remote = new URLSearchParams(location.search).get("photo");
/**
 * Without the parameter the second entry is null like the third. With it the path is resolved
 * against the page, so `/photo.svg` becomes a full address on the same host. Missing photos use
 * their index as the key, since two nulls would otherwise share one; their buttons are disabled.
 */
const photos = [room, remote && new URL(remote, location.href).href, null];

export function Photos() {
  // Both the address to show and the sign that the lightbox is open: null means closed.
  const [open, setOpen] = useState<string | null>(null);
  return (
    <Samples>
      <Sample of="CachedImage, PhotoLightbox">
        <View style={styles.row}>
          {photos.map((photo, at) => (
            <Pressable
              key={photo ?? at}
              role="button"
              aria-label={`Открыть фото ${at + 1}`}
              disabled={!photo}
              onPress={() => setOpen(photo)}
            >
              <CachedImage uri={photo} style={styles.photo} testID={`photo-${at + 1}`} />
            </Pressable>
          ))}
        </View>
      </Sample>
      <Sample of="PhotoSlot, Beside">
        <Beside>
          <PhotoSlot
            label="Главный разворот"
            picture={room}
            ratio={0.7042}
            action="Переснять"
            onPress={() => {}}
            onZoom={() => setOpen(room)}
            testID="slot-first"
          />
          <PhotoSlot
            label="Прописка"
            ghost={<Icon name="id-card" size={160} style={styles.ghost} />}
            ratio={0.7042}
            action="Снять"
            onPress={() => {}}
          />
          <PhotoSlot label="Селфи" ratio={1.5} busy action="Сделать фото" onPress={() => {}} />
        </Beside>
      </Sample>
      <PhotoLightbox uri={open} onClose={() => setOpen(null)} />
    </Samples>
  );
}

/**
 * The background shows where no picture covers the thumbnail. The last two digits of its colour
 * are the opacity: 33 in hex is 51 of 255, a fifth.
 */
const styles = StyleSheet.create({
  row: { flexDirection: "row", gap: space.item },
  ghost: { margin: "auto" },
  photo: { width: 80, height: 80, borderRadius: radius.badge, backgroundColor: "#88878033" },
});
