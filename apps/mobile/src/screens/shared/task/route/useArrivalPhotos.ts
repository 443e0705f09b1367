import { useRef, useState } from "react";
import { fill } from "#/i18n/fill";
import { common } from "#/i18n/ru/common";
import { task_route } from "#/i18n/ru/task_route";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { MAX_PROOF_PHOTOS, takeProofPhoto, useRecoveredProof } from "../../photos/proofPhoto";

const FAILURE = { title: common.error, text: task_route.photo_error };

type Photos = Readonly<Record<number, readonly string[]>>;

/** The photos of points that are still to be marked, by the point's number. */
export function useArrivalPhotos(taskId: string) {
  const [shown, setShown] = useState<Photos>({});
  const [cameraSeq, setCameraSeq] = useState<number>();
  // An arrival is recorded while photos may still be added: it asks for what is there at that moment.
  const held = useRef<Photos>({});
  const change = (photos: Photos) => {
    held.current = photos;
    setShown(photos);
  };
  const of = (seq: number): readonly string[] => held.current[seq] ?? [];

  const hold = (seq: number, uri: string) => change({ ...held.current, [seq]: [...of(seq), uri] });
  const place = `arrival ${taskId}`;
  useRecoveredProof(place, (uri, seq) => hold(Number(seq), uri));

  const add = async (seq: number): Promise<void> => {
    if (of(seq).length >= MAX_PROOF_PHOTOS) {
      AppDialog.alert(common.error, fill(task_route.photo_max, { max: MAX_PROOF_PHOTOS }));
      return;
    }
    setCameraSeq(seq);
    const uri = await takeProofPhoto({ place, part: String(seq), ...FAILURE });
    if (uri) hold(seq, uri);
    setCameraSeq(undefined);
  };
  /** They now belong to the arrival that was queued with them. */
  const release = (seq: number) => change({ ...held.current, [seq]: [] });
  return { shown, cameraSeq, of, add, release };
}
