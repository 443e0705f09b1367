import { useRef, useState } from "react";
import { fill } from "#/i18n/fill";
import { common } from "#/i18n/ru/common";
import { task_route } from "#/i18n/ru/task_route";
import { AppDialog } from "#/ui/dialog/dialogStore";
import { MAX_PROOF_PHOTOS, takeProofPhoto, useRecoveredProof } from "../../photos/proofPhoto";

const FAILURE = { title: common.error, text: task_route.photo_error };

type Photos = Readonly<Record<number, readonly string[]>>;

/** Photos taken at points whose arrival isn't marked yet, by the point's number. */
export function useArrivalPhotos(taskId: string) {
  const [shown, setShown] = useState<Photos>({});
  const [cameraSeq, setCameraSeq] = useState<number>();
  // More photos may come while an arrival waits for its position. The ref gives it the latest ones.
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
  /** Forgets a point's photos: the arrival in the outbox now owns them. */
  const release = (seq: number) => change({ ...held.current, [seq]: [] });
  return { shown, cameraSeq, of, add, release };
}
