/** The blob's content as base64 text. */
export function blobBase64Get(blob: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    reader.onerror = () => reject(reader.error ?? new Error('Failed to read blob'));
    reader.onabort = () => reject(new Error('Reading blob was aborted'));
    reader.onload = () => {
      const { result } = reader;
      // A data URI has its content after the first comma: a text blob of `old` gives
      // `data:text/plain;base64,b2xk`, of which `b2xk` remains.
      if (typeof result !== 'string') reject(new Error('Blob was not read as a data URI'));
      else resolve(result.slice(result.indexOf(',') + 1));
    };
    reader.readAsDataURL(blob);
  });
}
