/*
 * Shows a picture made from the given body in a share dialog and records how the dialog ends. The
 * fetching function goes to useModalShare, whose source feeds both the preview and the share
 * buttons, while a failure puts a retry in the preview's place. Closing and sharing take the same
 * way out: the action is captured with the slide, then the modal resolves.
 */
import { useCallback } from 'react';
import { canvasFetch } from '#/shared/api/core/http/canvasFetch';
import { LoadFailed, Modal, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { ModalShare } from '#/shared/other/components/modal/ModalShare';
import { ModalShareOrientation } from '#/shared/other/components/modal/modalShareOrientation';
import { useModalShare } from '#/shared/other/components/modal/useModalShare';
import type { HighlightsSlideRecord } from '../../../core/api/highlights';
import {
  HighlightsCaptureShareAction,
  highlightsCaptureShare,
} from '../../../utils/highlightsCapture';
import type { HighlightsShareImageBody } from './highlightsShare';

type HighlightsShareModalPayload = {
  body: HighlightsShareImageBody;
  /** From which the user shares. */
  slide: HighlightsSlideRecord;
};

async function pictureFetch(body: HighlightsShareImageBody): Promise<Response> {
  // The service needs no session, so it gets none, even where it shares the exchange's address.
  const response = await canvasFetch('highlights2026', body, { credentials: 'omit' });
  // An error reply is a Response as well. Throwing rejects the promise, so that its body isn't
  // handed on as a picture.
  if (!response.ok) throw new Error(`canvas ${response.status}`);
  return response;
}

/** The user's year as a picture, to be handed on. */
export function HighlightsShareModal({
  onResolve,
  payload: { body, slide },
}: ModalProps<HighlightsShareModalPayload>) {
  // Another function would mean another picture.
  const fetchImage = useCallback(() => pictureFetch(body), [body]);
  const { hasFailed, orientation, retry, source } = useModalShare(fetchImage, {
    defaultOrientation: ModalShareOrientation.Vertical,
  });
  // Calling end(action) while rendering only fixes the action; the function it returns does the
  // work when the event comes. Closing and sharing therefore differ in nothing but the captured
  // action.
  const end = (action: HighlightsCaptureShareAction) => () => {
    highlightsCaptureShare(slide, action);
    onResolve();
  };
  return (
    <ModalShare onClose={end(HighlightsCaptureShareAction.Close)} testID="HighlightsShareModal">
      <Modal.Content>
        <Modal.Title>{t('highlights.share.title')}</Modal.Title>
        {hasFailed ? (
          <LoadFailed onRetry={retry} title={t('highlights.share.failed')} />
        ) : (
          <ModalShare.Image orientation={orientation} source={source} />
        )}
      </Modal.Content>
      <ModalShare.Buttons
        fileName="Korvex-Highlights-2026.png"
        onDidShare={end(HighlightsCaptureShareAction.Share)}
        source={source}
      />
    </ModalShare>
  );
}
