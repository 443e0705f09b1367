/**
 * One file by the browser's own dialog, or null when the user cancelled. The phones' libraries open
 * it, too, but theirs fail with an uncaught error when a dialog answers twice, and leave fields behind.
 */
export const pickFile = (types: string, fromCamera = false): Promise<File | null> =>
  new Promise((resolve) => {
    const field = document.createElement("input");
    field.type = "file";
    field.accept = types;
    field.hidden = true;
    field.toggleAttribute("capture", fromCamera);
    const answer = () => {
      field.remove();
      resolve(field.files?.[0] ?? null);
    };
    field.addEventListener("change", answer);
    field.addEventListener("cancel", answer);
    // A browser may discard a field that isn't on the page, and then never reports the chosen file.
    document.body.append(field);
    field.click();
  });
