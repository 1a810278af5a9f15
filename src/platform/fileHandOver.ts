type HandOver = { name: string; mimeType: string; bytes: Uint8Array<ArrayBuffer> };

/** Gives the user a copy in the folder where the browser keeps downloads, or asks for one. */
export function fileCopySave({ name, mimeType, bytes }: HandOver): void {
  const url = URL.createObjectURL(new Blob([bytes], { type: mimeType }));
  const link = document.createElement('a');
  link.href = url;
  link.download = name;
  link.click();
  // The browser reads the address a moment after the click.
  setTimeout(() => URL.revokeObjectURL(url), 60_000);
}

/**
 * Opens the system's share sheet; a browser that can't share this file, or no longer lets the page do so
 * since the press is too long ago, saves a copy instead. False when the user closed the sheet.
 */
export async function fileCopyShare(copy: HandOver): Promise<boolean> {
  const file = new File([copy.bytes], copy.name, { type: copy.mimeType });
  const content = { title: copy.name, files: [file] };
  try {
    if (!navigator.canShare?.(content)) throw new Error('There is no sheet for this file');
    await navigator.share(content);
  } catch (error) {
    if ((error as Error).name === 'AbortError') return false;
    fileCopySave(copy);
  }
  return true;
}
