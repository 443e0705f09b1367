import { CameraView } from "expo-camera";
import type { CodeScannerProps } from "./codeScanner.types";

export function CodeScanner({ active, onCodes, onFailed, style }: CodeScannerProps) {
  return (
    <CameraView
      facing="back"
      active={active}
      barcodeScannerSettings={{ barcodeTypes: ["qr"] }}
      onBarcodeScanned={active ? ({ data }) => onCodes([data]) : undefined}
      onMountError={onFailed}
      style={style}
    />
  );
}
