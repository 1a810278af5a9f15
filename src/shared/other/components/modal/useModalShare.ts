import { useEffect, useState } from 'react';
import { queryKeyHash } from '#/shared/api/core/query/queryKeyMake';
import { blobBase64Get } from '#/shared/other/core/blobBase64Get';
import { ModalShareOrientation } from './modalShareOrientation';

type ImageResponse = { ok?: boolean; blob: () => Promise<Blob | null | undefined> };

type FetchImage = (orientation: ModalShareOrientation) => Promise<ImageResponse | null | undefined>;

type Options = {
  /** Whatever tells the picture's content apart; another key drops all pictures. */
  cacheKey?: unknown;
  defaultOrientation?: ModalShareOrientation;
};

/** One function's pictures. Answers that come for an earlier source are dropped. */
type Source = { fetchImageFn: FetchImage; pending: Set<ModalShareOrientation> };

type Cache = {
  keyHash: string | undefined;
  source: Source;
  /** The pictures come from an earlier function: shown until the next one arrives. */
  isStale: boolean;
  pictures: Partial<Record<ModalShareOrientation, string>>;
};

function sourceMake(fetchImageFn: FetchImage): Source {
  return { fetchImageFn, pending: new Set() };
}

async function pictureFetch(source: Source, orientation: ModalShareOrientation) {
  const response = await source.fetchImageFn(orientation);
  const blob = response && response.ok !== false ? await response.blob() : null;
  return blob ? blobBase64Get(blob) : null;
}

/** Fetches a share picture in the selected orientation and keeps what it has fetched. */
export function useModalShare(
  fetchImageFn: FetchImage,
  { cacheKey, defaultOrientation = ModalShareOrientation.Square }: Options = {},
) {
  const [orientation, setOrientation] = useState(defaultOrientation);
  const keyHash = cacheKey === undefined ? undefined : queryKeyHash([cacheKey]);
  const [cache, setCache] = useState<Cache>(() => ({
    keyHash,
    source: sourceMake(fetchImageFn),
    isStale: false,
    pictures: {},
  }));

  // A failure holds for its source and orientation, until that picture is asked for again.
  const [failure, setFailure] = useState<{ source: Source; orientation: ModalShareOrientation }>();

  if (cache.keyHash !== keyHash) {
    setCache({ keyHash, source: sourceMake(fetchImageFn), isStale: false, pictures: {} });
  } else if (cache.source.fetchImageFn !== fetchImageFn) {
    setCache({ ...cache, source: sourceMake(fetchImageFn), isStale: true });
  }

  useEffect(() => {
    const { source, isStale, pictures } = cache;
    if (source.pending.has(orientation) || (pictures[orientation] && !isStale)) return;
    source.pending.add(orientation);
    setFailure(undefined);
    const fail = () => setFailure({ source, orientation });
    pictureFetch(source, orientation)
      .then((picture) => {
        if (picture) {
          setCache((current) =>
            current.source === source
              ? {
                  ...current,
                  isStale: false,
                  pictures: { ...current.pictures, [orientation]: picture },
                }
              : current,
          );
        } else {
          fail();
        }
      }, fail)
      .finally(() => source.pending.delete(orientation));
  }, [cache, orientation]);

  const source = cache.pictures[orientation] ?? null;
  return {
    hasFailed: !source && failure?.source === cache.source && failure.orientation === orientation,
    orientation,
    retry: () => setCache((current) => ({ ...current })),
    setOrientation,
    source,
  };
}
