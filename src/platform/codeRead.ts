/** A code in a picture: its text, and where it lies in points of the picture. */
export type CodeInPicture = {
  value: string;
  box: { x: number; y: number; width: number; height: number };
};

type Detector = {
  detect: (
    source: HTMLVideoElement,
  ) => Promise<{ rawValue: string; boundingBox: DOMRectReadOnly }[]>;
};
type DetectorClass = {
  new (options: { formats: string[] }): Detector;
  getSupportedFormats: () => Promise<string[]>;
};

type CodeReader = (video: HTMLVideoElement) => Promise<CodeInPicture[]>;

/** Wide enough for a code that fills a fifth of the picture. */
const PICTURE_WIDTH = 800;

/**
 * Resolves to null when the class is absent, its list of formats can't be had or QR codes aren't
 * in it. `codeRead` then turns to `readerOfPictures`.
 */
async function readerOfBrowser(): Promise<CodeReader | null> {
  const { BarcodeDetector } = globalThis as { BarcodeDetector?: DetectorClass };
  const formats = (await BarcodeDetector?.getSupportedFormats().catch(() => [])) ?? [];
  if (!BarcodeDetector || !formats.includes('qr_code')) return null;
  const detector = new BarcodeDetector({ formats: ['qr_code'] });
  return async (video) => {
    const codes = await detector.detect(video);
    return codes.map(({ rawValue, boundingBox }) => ({ value: rawValue, box: boundingBox }));
  };
}

/** For browsers that can't read codes by themselves. */
async function readerOfPictures(): Promise<CodeReader> {
  const { default: read } = await import('jsqr');
  const canvas = document.createElement('canvas');
  const context = canvas.getContext('2d', { willReadFrequently: true });

  return async (video) => {
    // Only ever shrinks: a video of 1920 by 1080 gets a scale of about 0.417 and a canvas of 800
    // by 450, while one 640 wide keeps its size.
    const scale = Math.min(1, PICTURE_WIDTH / video.videoWidth);
    canvas.width = video.videoWidth * scale;
    canvas.height = video.videoHeight * scale;
    // A video without a picture yet has a width of 0, and `getImageData` throws for an empty area.
    if (!context || !canvas.width) return [];
    // Nothing is awaited between drawing and reading, so overlapping calls can share the one
    // canvas.
    context.drawImage(video, 0, 0, canvas.width, canvas.height);
    const { data, width, height } = context.getImageData(0, 0, canvas.width, canvas.height);
    const code = read(data, width, height, { inversionAttempts: 'dontInvert' });
    if (!code?.data) return [];

    // The location also holds the centres of the finder patterns, which lie inside the code. Only
    // the corners reach its edges.
    const corners = Object.entries(code.location).flatMap(([name, point]) =>
      name.endsWith('Corner') ? [point] : [],
    );
    // Back to points of the video: 200 on a canvas at scale 0.5 is 400 there.
    const xs = corners.map(({ x }) => x / scale);
    const ys = corners.map(({ y }) => y / scale);
    // A tilted code gets the upright box around all its corners.
    const [x, y] = [Math.min(...xs), Math.min(...ys)];
    const box = { x, y, width: Math.max(...xs) - x, height: Math.max(...ys) - y };
    return [{ value: code.data, box }];
  };
}

/**
 * Holds the promise, not the reader, so that calls made during the first search share its result.
 */
let reader: Promise<CodeReader> | undefined;

/** Reads the QR codes in the video's present picture. */
export async function codeRead(video: HTMLVideoElement): Promise<CodeInPicture[]> {
  reader ??= readerOfBrowser().then((own) => own ?? readerOfPictures());
  return (await reader)(video);
}
