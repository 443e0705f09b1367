import { Button } from "#/ui/kit/Button";
import { BusinessDocumentAttachment } from "./BusinessDocumentAttachment";
import type { useAuthorityPaper } from "./useAuthorityPaper";
import { usePaperViewer } from "./usePaperViewer";

type Props = {
  paper: ReturnType<typeof useAuthorityPaper>;
  /** The label of the button that chooses a paper. */
  label: string;
  busy: boolean;
  loading: boolean;
  onSelect: () => void;
};

/** The attached power of attorney, or a button to attach one. */
export function AuthorityPaperField({ paper, label, busy, loading, onSelect }: Props) {
  const { show, lightbox } = usePaperViewer();
  const { paper: attached } = paper;
  if (!attached) {
    return (
      <Button
        label={label}
        variant="secondary"
        disabled={busy}
        loading={loading}
        onPress={onSelect}
      />
    );
  }
  return (
    <>
      <BusinessDocumentAttachment
        uri={attached.uri}
        pdf={attached.isPdf}
        busy={busy}
        onPreview={() => show(attached.uri, attached.isPdf)}
        onRemove={paper.discard}
        onReplace={onSelect}
      />
      {lightbox}
    </>
  );
}
