export function clipboardTextRead(): Promise<string> {
  return navigator.clipboard.readText();
}

/** Pages that came without HTTPS have no clipboard, but may copy what is selected in them. */
function selectionCopy(text: string): void {
  const field = document.createElement('textarea');
  field.readOnly = true;
  field.value = text;
  field.style.cssText = 'opacity:0;position:fixed;top:0';
  document.body.append(field);
  field.select();
  const isCopied = document.execCommand('copy');
  field.remove();
  if (!isCopied) throw new Error('The browser copies nothing');
}

/**
 * Rejects when the browser refuses. Browsers know no sensitive clips, so nothing can keep a secret
 * out of the phone's clipboard previews. Safari copies only during a press, and so needs the promise of
 * a text that a request still has to bring.
 */
export async function clipboardTextWrite(
  text: string | Promise<string>,
  _options?: { isSensitive?: boolean },
): Promise<void> {
  if (typeof text !== 'string' && 'ClipboardItem' in globalThis) {
    const blob = text.then((received) => new Blob([received], { type: 'text/plain' }));
    await navigator.clipboard.write([new ClipboardItem({ 'text/plain': blob })]);
  } else if (navigator.clipboard) await navigator.clipboard.writeText(await text);
  else selectionCopy(await text);
}
