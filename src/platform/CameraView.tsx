/*
 * Shows the camera's stream in a video element and looks for codes in it again and again. One
 * effect opens the camera and stores the stream; the other two wait for that stream, to play and
 * read it and to set the torch. Errors of opening reach `onError`, while failures of playing,
 * reading or the torch are ignored.
 */
import { type CSSProperties, useEffect, useEffectEvent, useRef, useState } from 'react';
import { cameraClose, cameraOpen, cameraTorchSet } from './camera';
import { type CodeInPicture, codeRead } from './codeRead';

type Size = { width: number; height: number };

type CameraCode = CodeInPicture & { picture: Size; preview: Size };

type CameraViewProps = {
  /** Called with the codes in a picture, some times a second as long as there are any. */
  onCodes: (codes: CameraCode[]) => void;
  onError: (error: unknown) => void;
  torchEnabled?: boolean;
};

/** Milliseconds between two looks at the picture. */
const READ_INTERVAL = 150;

const videoStyle: CSSProperties = {
  height: '100%',
  inset: 0,
  objectFit: 'cover',
  position: 'absolute',
  width: '100%',
};

/** What the camera on the phone's back sees, filling the view. The camera is on while it is shown. */
export function CameraView({ onCodes, onError, torchEnabled = false }: CameraViewProps) {
  const view = useRef<HTMLVideoElement>(null);
  const [stream, setStream] = useState<MediaStream | null>(null);
  // Effect events call the latest handlers without being dependencies, so a new function from the
  // parent doesn't restart the camera.
  const tellError = useEffectEvent(onError);
  const tellCodes = useEffectEvent(onCodes);

  useEffect(() => {
    let isOver = false;
    const opened = cameraOpen();
    opened.then((next) => !isOver && setStream(next)).catch((error) => !isOver && tellError(error));
    return () => {
      isOver = true;
      // Closes the camera even if it opens only after the view has gone; otherwise it would stay
      // on with nobody to stop it.
      opened.then(cameraClose).catch(() => {});
    };
  }, []);

  useEffect(() => {
    const video = view.current;
    if (!video || !stream) return undefined;
    video.srcObject = stream;
    video.play().catch(() => {});

    let timer: ReturnType<typeof setTimeout>;
    let isOver = false;
    const look = async () => {
      // The width is 0 until the video has its first data, so there is nothing to read yet. A
      // failed read counts as no codes, and the loop goes on.
      const codes = video.videoWidth ? await codeRead(video).catch(() => []) : [];
      if (isOver) return;
      if (codes.length > 0) {
        // `cover` crops the picture, so both sizes are needed to find a code's place in the view:
        // 1280 by 720 in a view of 360 by 720 loses 460 on either side.
        const picture = { width: video.videoWidth, height: video.videoHeight };
        const preview = { width: video.clientWidth, height: video.clientHeight };
        tellCodes(codes.map((code) => ({ ...code, picture, preview })));
      }
      // Set only after a read has ended, so reads never overlap: one of 50 ms makes a look about
      // every 200 ms.
      timer = setTimeout(look, READ_INTERVAL);
    };
    void look();
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [stream]);

  useEffect(() => {
    if (stream) cameraTorchSet(stream, torchEnabled).catch(() => {});
  }, [stream, torchEnabled]);

  return <video muted playsInline ref={view} style={videoStyle} />;
}
