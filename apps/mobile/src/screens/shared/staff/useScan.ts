import type { QuorvelScan } from "@quorvel/contract/scan";
import { useEffect, useRef, useState } from "react";
import { pickQrPhoto } from "./pickQrPhoto";
import { readScan } from "./readScan";

const NOTICE_MS = 3000;

/** The valid code that the camera or a photo gave, and what was wrong with others. */
export function useScan() {
  const [scan, setScan] = useState<QuorvelScan>();
  /** Disappears by itself, as the next code may be the right one. */
  const [notice, setNotice] = useState<string>();
  const [error, setError] = useState<string>();
  const [isPicking, setPicking] = useState(false);
  const refused = useRef("");

  useEffect(() => {
    if (notice === undefined) return undefined;
    const timer = setTimeout(() => setNotice(undefined), NOTICE_MS);
    return () => clearTimeout(timer);
  }, [notice]);

  const receive = (values: readonly string[]) => {
    if (scan) return;
    const reading = readScan(values, refused.current);
    if (!reading) return;
    if ("refusal" in reading) {
      refused.current = reading.value;
      setNotice(reading.refusal);
      return;
    }
    // Once a code is taken, no later frame replaces it.
    setScan((taken) => taken ?? reading.scan);
    setNotice(undefined);
    setError(undefined);
  };

  const fromPhoto = async () => {
    if (isPicking) return;
    setPicking(true);
    setNotice(undefined);
    setError(undefined);
    try {
      const values = await pickQrPhoto();
      if (!values) return;
      refused.current = "";
      if (values.length > 0) receive(values);
      else setNotice("QR-код не найден. Выберите другое изображение.");
    } catch (failure) {
      setError(failure instanceof Error ? failure.message : undefined);
    } finally {
      setPicking(false);
    }
  };

  return { scan, notice, error, isPicking, receive, fromPhoto, setError };
}
