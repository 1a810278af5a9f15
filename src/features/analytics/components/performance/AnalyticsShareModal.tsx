import { useCallback, useState } from 'react';
import { networkFetch } from '#/platform/networkFetch';
import {
  BinaryControlSimple,
  Checkbox,
  LoadFailed,
  Modal,
  type ModalProps,
  SPACE,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { ModalShare } from '#/shared/other/components/modal/ModalShare';
import type { ModalShareOrientation } from '#/shared/other/components/modal/modalShareOrientation';
import { useModalShare } from '#/shared/other/components/modal/useModalShare';
import { type AnalyticsSharePayload, analyticsMakeShareImageUrl } from '../../utils/analyticsShare';

/** A picture of a period's result. It names money only if the user wants that. */
export function AnalyticsShareModal({ onResolve, payload }: ModalProps<AnalyticsSharePayload>) {
  const { t } = useTranslation();
  const [showsAmount, setShowsAmount] = useState(false);
  const [attempt, setAttempt] = useState(0);
  const [failed, setFailed] = useState<string>();
  const cacheKey = `${attempt} ${showsAmount}`;
  // Another function would mean another picture.
  const pictureFetch = useCallback(
    async (orientation: ModalShareOrientation) => {
      const amount = showsAmount ? payload.amount : undefined;
      const url = analyticsMakeShareImageUrl({ ...payload, amount, orientation });
      const response = await networkFetch(url).catch(() => null);
      if (!response?.ok) setFailed(`${orientation} ${cacheKey}`);
      return response;
    },
    [cacheKey, payload, showsAmount],
  );
  const { orientation, setOrientation, source } = useModalShare(pictureFetch, { cacheKey });

  return (
    <ModalShare onClose={onResolve} testID="AnalyticsShareModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.l }}>
        <Modal.Title>{t('analytics.share.title')}</Modal.Title>
        <ModalShare.OrientationFilter onValueChange={setOrientation} selectedValue={orientation} />
        {!source && failed === `${orientation} ${cacheKey}` ? (
          <LoadFailed onRetry={() => setAttempt(attempt + 1)} title={t('analytics.share.failed')} />
        ) : (
          <ModalShare.Image orientation={orientation} source={source} />
        )}
        <BinaryControlSimple
          Control={Checkbox}
          onValueChange={setShowsAmount}
          size="l"
          testID="AnalyticsShare/amount"
          text={t('analytics.share.amount')}
          value={showsAmount}
        />
      </Modal.Content>
      <ModalShare.Buttons fileName="portfolio.png" onDidShare={onResolve} source={source} />
    </ModalShare>
  );
}
