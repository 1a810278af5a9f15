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

/** Opens the system's share sheet; a browser that can't share this file saves a copy instead. */
export async function fileCopyShare(copy: HandOver): Promise<void> {
  const file = new File([copy.bytes], copy.name, { type: copy.mimeType });
  const content = { title: copy.name, files: [file] };
  if (!navigator.canShare?.(content)) return fileCopySave(copy);
  try {
    await navigator.share(content);
  } catch (error) {
    // The user closed the sheet.
    if ((error as Error).name !== 'AbortError') throw error;
  }
}
