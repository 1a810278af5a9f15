/*
 * Paints a slide's background: a stroke for each kind but Tree, and snow on a canvas for kinds
 * that have a seed.
 */
import { HighlightsSlideKind } from '../../../core/api/highlightsEnums';
import { HighlightsCanvas } from '../HighlightsCanvas';
import { highlightsSnowSeed } from '../ornaments/highlightsSnow';
import { HighlightsSnow, HighlightsStroke } from '../ornaments/slideOrnaments';

/** What is painted behind the texts of a slide. */
export function HighlightsSlideDecor({ kind }: { kind: HighlightsSlideKind }) {
  // Compared with undefined below, so a seed of 0 still brings snow.
  const snowSeed = highlightsSnowSeed(kind);
  return (
    <>
      {kind !== HighlightsSlideKind.Tree && <HighlightsStroke kind={kind} />}
      {snowSeed !== undefined && (
        <HighlightsCanvas>
          <HighlightsSnow seed={snowSeed} />
        </HighlightsCanvas>
      )}
    </>
  );
}
