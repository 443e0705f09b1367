/*
 * Lays out everything for one document from the state that useDocumentForm builds: the review
 * result, notices, the photos or policy file, the typed data and the button that saves them. The
 * child components receive the whole `form` and call its functions, while this component itself
 * holds only the address of the enlarged picture. A read-only form gets no save bar. The notice
 * about the registration appears for kinds that take their plate from it, as long as no plate is
 * found, and opens this same route for the registration.
 */
import { useState } from "react";
import { View } from "react-native";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { LostPhotos } from "#/screens/shared/photos/LostPhotos";
import { Beside } from "#/ui/kit/Beside";
import { Button } from "#/ui/kit/Button";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Section } from "#/ui/kit/Section";
import { StateTag } from "#/ui/kit/StateTag";
import { Text } from "#/ui/kit/Text";
import { PhotoLightbox } from "#/ui/media/PhotoLightbox";
import { InlineNotice } from "#/ui/notices/InlineNotice";
import { documentBadge, documentPresentation } from "../papers";
import { DocumentData } from "./DocumentData";
import { DocumentHead } from "./DocumentHead";
import { PolicyFile } from "./PolicyFile";
import { SidePhoto } from "./SidePhoto";
import { sidesOf } from "./sides";
import { restsOnRegistration } from "./submission";
import { type DocumentFormState, type FormInput, useDocumentForm } from "./useDocumentForm";

/** A document's photos and what is typed about them. Nothing can be changed during its review. */
export function DocumentForm(input: FormInput) {
  const form = useDocumentForm(input);
  const { kind, subcategoryId, document, files } = form;
  const { push } = useStack<PerformerStackParams>();
  // The address of the picture shown enlarged, or null once it is closed. PolicyFile and SidePhoto
  // both set it through `onZoom`.
  const [zoomed, setZoomed] = useState<string | null>(null);
  const { heading, instruction } = documentPresentation[kind];
  // CARGO_KMU adds a sentence to the hint only for vehicle photos: an osago form with the same
  // subcategory keeps its plain instruction.
  const hasCrane = kind === "vehicle_photo" && subcategoryId === "CARGO_KMU";
  const badge = documentBadge(document);
  // These two states move the badge from the end of the section into DocumentHead, so that it
  // isn't shown twice. Any other state leaves the head out and shows the tag.
  const isDecided = badge.state === "wait" || badge.state === "stop";
  return (
    <>
      <ScreenScroll
        head={document && isDecided && <DocumentHead document={document} />}
        bar={!form.isReadOnly && <SaveBar form={form} />}
      >
        {restsOnRegistration(kind) && !form.registration?.vehiclePlate && (
          <InlineNotice
            title="Сначала загрузите СТС этой машины. Госномер будет взят из него автоматически."
            actionLabel="Загрузить документ"
            onAction={() =>
              push("PerformerDocumentUpload", { kind: "vehicle_registration", subcategoryId })
            }
          />
        )}
        {files.isLost && (
          <Button label="Обновить фотографии и PDF" variant="secondary" onPress={files.reload} />
        )}
        <Section
          title={heading}
          hint={`${instruction}${hasCrane ? " На боковом фото также должна быть видна КМУ." : ""}`}
          end={!isDecided && <StateTag {...badge} />}
        >
          {kind === "osago" ? (
            <PolicyFile form={form} onZoom={setZoomed} />
          ) : (
            <Beside>
              {sidesOf(kind).map((side) => (
                <SidePhoto
                  key={`${side} ${files.round}`}
                  form={form}
                  side={side}
                  onZoom={setZoomed}
                />
              ))}
              {/* An empty fourth place keeps the third photo as small as the others. */}
              {kind === "vehicle_photo" && <View />}
            </Beside>
          )}
        </Section>
        <DocumentData form={form} />
      </ScreenScroll>
      <PhotoLightbox uri={zoomed} cacheMedia={false} onClose={() => setZoomed(null)} />
    </>
  );
}

function SaveBar({ form }: { form: DocumentFormState }) {
  // `sendAgain` is set only while photos that failed to upload wait for another try, and `error`
  // is then the upload's message. A refused file or a failed save leaves it undefined and is shown
  // as plain text.
  const { error, sendAgain } = form;
  return (
    <>
      {error && sendAgain && <LostPhotos text={error} onSendAgain={sendAgain} />}
      {error && !sendAgain && (
        <Text variant="secondary" color="danger" role="alert">
          {error}
        </Text>
      )}
      <Button
        label="Сохранить документ"
        disabled={!form.canSave}
        loading={form.isSaving}
        onPress={form.save}
        testID="document-submit"
      />
    </>
  );
}
