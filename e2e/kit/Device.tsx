/*
 * Tries the platform modules for photos, sound, scanning, dates, documents and web pages, each in
 * a section with its own state. A button usually starts the work, and the outcome is written out
 * as text, often under a test identifier. The sections share nothing but the height of their
 * views, so one can be changed without regard to the others.
 */
import { useEffect, useState } from "react";
import { Image } from "react-native";
import { DateTimePicker } from "#/platform/dateTime/dateTimePicker";
import { PdfView } from "#/platform/pdf/pdfView";
import { photoPicker } from "#/platform/pictures/photoPicker";
import type { PickedPhoto } from "#/platform/pictures/photoPicker.types";
import { CodeScanner } from "#/platform/qr/codeScanner";
import { decodeQrPhoto } from "#/platform/qr/decodeQrPhoto";
import { ensureRecordAudioPermission } from "#/platform/sound/ensureRecordAudioPermission";
import { player } from "#/platform/sound/player";
import { recorder } from "#/platform/sound/recorder";
import { WebPage } from "#/platform/web/webPage";
import { Button } from "#/ui/kit/Button";
import { Text } from "#/ui/kit/Text";
import { Sample, Samples } from "./Sample";

const box = { height: 300 };

/** Tries what the screens need of the device, and shows the results. */
export function Device() {
  return (
    <Samples>
      <Picking />
      <Sound />
      <Scanning />
      <Dates />
      <Document />
      <Page />
    </Samples>
  );
}

function Picking() {
  // Undefined means that nothing has been chosen yet and shows no text, while null means that the
  // choice was cancelled and is reported.
  const [photo, setPhoto] = useState<PickedPhoto | null>();
  const [codes, setCodes] = useState<string[]>([]);
  const choose = async () => {
    const picked = await photoPicker.choose({ maxSide: 400, quality: 0.8, keepExif: true });
    setPhoto(picked);
    // The photo is shown first, and its codes follow when decoding ends. A cancelled choice has
    // nothing to decode.
    if (picked) setCodes(await decodeQrPhoto(picked.uri));
  };
  return (
    <Sample of="photoPicker, decodeQrPhoto">
      <Button label="Выбрать фото" onPress={() => void choose()} />
      {photo && (
        <Image source={{ uri: photo.uri }} resizeMode="contain" style={box} testID="picked" />
      )}
      <Text testID="photo-facts">
        {photo === null ? "Отменено" : photo && `${photo.width}×${photo.height} ${photo.mimeType}`}
      </Text>
      <Text testID="photo-codes">{codes.join()}</Text>
    </Sample>
  );
}

function Sound() {
  const [at, setAt] = useState(0);
  const [notes, setNotes] = useState<string[]>([]);
  const [played, setPlayed] = useState("");
  // What onProgress returns becomes the effect's cleanup, which React runs when the section goes
  // away.
  useEffect(() => recorder.onProgress(setAt), []);
  // Progress before the end is ignored; only the end of the playback is reported.
  useEffect(() => player.onProgress(({ ended }) => ended && setPlayed("Доиграло")), []);
  const start = async () => {
    setAt(0);
    setPlayed("");
    // If the permission is refused, nothing is recorded and the time stays at the zero set above.
    if (await ensureRecordAudioPermission()) await recorder.start();
  };
  // The recording must have ended before it can be played, as stop is what yields the note.
  const stop = async () => {
    const note = await recorder.stop();
    setNotes((before) => [...before, note]);
    await player.start(note);
  };
  return (
    <Sample of="recorder, player">
      <Button label="Записать" onPress={() => void start()} />
      <Button label="Остановить" onPress={() => void stop()} />
      <Text testID="recorded-ms">{Math.round(at)}</Text>
      <Text testID="notes">{new Set(notes).size}</Text>
      <Text>{played}</Text>
    </Sample>
  );
}

/**
 * The scanner is mounted only while active, so the second press removes it. The text stays, and
 * holds either the last codes or the notice that there is no camera.
 */
function Scanning() {
  const [active, setActive] = useState(false);
  const [codes, setCodes] = useState("");
  return (
    <Sample of="CodeScanner">
      <Button label="Сканировать" onPress={() => setActive(!active)} />
      {active && (
        <CodeScanner
          active
          onCodes={(texts) => setCodes(texts.join())}
          onFailed={() => setCodes("Нет камеры")}
          style={box}
        />
      )}
      <Text testID="scanned">{codes}</Text>
    </Sample>
  );
}

/**
 * Months count from zero, so this is 20 May 2026, at noon local time. It is both the first value
 * and the earliest one the picker is given.
 */
const noon = new Date(2026, 4, 20, 12);

function Dates() {
  const [day, setDay] = useState(noon);
  // Holds the picker's mode as well as whether it is open. A change of the day doesn't close it;
  // only onClosed does.
  const [open, setOpen] = useState<"date" | "time">();
  return (
    <Sample of="DateTimePicker">
      <Button label="Выбрать день" onPress={() => setOpen("date")} />
      <Button label="Выбрать время" onPress={() => setOpen("time")} />
      {open && (
        <DateTimePicker
          mode={open}
          value={day}
          earliest={noon}
          onChange={setDay}
          onClosed={() => setOpen(undefined)}
          testID="picker"
        />
      )}
      <Text testID="chosen">{day.toLocaleString("ru-RU")}</Text>
    </Sample>
  );
}

/** The document's address comes with the page's: `?pdf=/sample.pdf#device`. */
const name = new URLSearchParams(location.search).get("pdf");
/**
 * A path is resolved against the page's address: "/sample.pdf" becomes a full address on the same
 * host. Without the parameter this is null, and the section for documents stays out.
 */
const pdf = name && new URL(name, location.href).href;

/**
 * The return for a missing address comes after useState, so the hook is called in either case.
 */
function Document() {
  const [state, setState] = useState("");
  if (!pdf) return null;
  return (
    <Sample of="PdfView">
      <PdfView
        uri={pdf}
        onLoaded={(pages) => setState(`Страниц: ${pages}`)}
        onPageChanged={(page, pages) => setState(`${page} / ${pages}`)}
        onFailed={() => setState("Не открылось")}
        style={box}
        testID="pdf"
      />
      <Text testID="pdf-state">{state}</Text>
    </Sample>
  );
}

function Page() {
  // The text also decides whether the web page is mounted. The button's first press sets it, and
  // the later outcomes replace it with other texts, so the page stays mounted.
  const [state, setState] = useState("");
  return (
    <Sample of="WebPage">
      <Button label="Оплатить" onPress={() => setState("Загрузка")} />
      {state && (
        <WebPage
          address="https://bank.quorvel.example/pay/1"
          mayLoad={(address) => address.startsWith("https://")}
          onLoaded={() => setState("Загружено")}
          onFailed={() => setState("Ошибка")}
          style={box}
        />
      )}
      <Text>{state}</Text>
    </Sample>
  );
}
