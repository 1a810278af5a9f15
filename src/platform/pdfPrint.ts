import { fileCopyShare } from './fileHandOver';

const MIME_TYPE = 'application/pdf';

/** Nothing tells when the dialog closes, and it needs its frame until then: the next print clears it. */
let lastFrame: HTMLIFrameElement | undefined;

function framePrint(pdf: Blob): Promise<void> {
  if (lastFrame) URL.revokeObjectURL(lastFrame.src);
  lastFrame?.remove();
  const frame = document.createElement('iframe');
  lastFrame = frame;
  frame.style.cssText = 'position:fixed;width:0;height:0;border:0;visibility:hidden';
  frame.src = URL.createObjectURL(pdf);
  return new Promise((resolve) => {
    frame.onload = resolve;
    document.body.append(frame);
  }).then(() => frame.contentWindow!.print());
}

/** Opens the print dialog. Phones, which print no frames, have it in their share sheet. */
export async function pdfPrint(name: string, bytes: Uint8Array<ArrayBuffer>): Promise<void> {
  const isPhone = matchMedia('(pointer: coarse)').matches;
  if (navigator.pdfViewerEnabled && !isPhone)
    await framePrint(new Blob([bytes], { type: MIME_TYPE }));
  else await fileCopyShare({ name, mimeType: MIME_TYPE, bytes });
}
