export type PickedFile = {
  name: string;
  /** Missing when the phone can't tell. */
  mimeType?: string;
  /** In bytes. */
  size?: number;
  /** Goes into a `FormData` as it is. */
  content: Blob;
};

/**
 * Opens the phone's picker of documents and pictures; call it from a press. Resolves with nothing
 * when the user closes it. The types are a hint that the user can get round: check the file.
 */
export function filePick(mimeTypes: readonly string[]): Promise<PickedFile | undefined> {
  const input = document.createElement('input');
  input.type = 'file';
  input.accept = mimeTypes.join(',');
  input.hidden = true;
  // A detached input may be collected while the picker is open, and then never answers.
  document.body.append(input);
  return new Promise((resolve) => {
    const finish = () => {
      const file = input.files?.[0];
      input.remove();
      resolve(
        file && {
          name: file.name,
          mimeType: file.type || undefined,
          size: file.size,
          content: file,
        },
      );
    };
    input.addEventListener('change', finish);
    input.addEventListener('cancel', finish);
    input.click();
  });
}
