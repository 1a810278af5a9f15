import { useCallback, useState } from 'react';
import { referralQuery } from '#/features/referral/core/api/referral';
import { networkFetch } from '#/platform/networkFetch';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useUser } from '#/shared/api/core/session/useUser';
import {
  BinaryControlSimple,
  Checkbox,
  LoadFailed,
  Modal,
  type ModalProps,
  SPACE,
} from '#/shared/designSystem';
import { envServer } from '#/shared/env/utils/envServer';
import { useTranslation } from '#/shared/localization/useTranslation';
import { ModalShare } from '#/shared/other/components/modal/ModalShare';
import type { ModalShareOrientation } from '#/shared/other/components/modal/modalShareOrientation';
import { useModalShare } from '#/shared/other/components/modal/useModalShare';
import type { CognaraStrategy } from '../../core/api/cognaraStrategies';
import { cognaraShareImageBody, cognaraShareLink } from '../../core/cognaraShare';
import { cognaraPnlFigures } from '../../core/cognaraStrategy';

/** A picture of a strategy's result. It names money only if the user wants that. */
export function CognaraShareModal({
  onResolve,
  payload: { strategy },
}: ModalProps<{ strategy: CognaraStrategy }>) {
  const { t } = useTranslation();
  const nickname = useUser().data?.nickname;
  const url = cognaraShareLink(envServer().frontend, useQuery(referralQuery()).data?.code);
  const [isPnlShown, setIsPnlShown] = useState(false);
  const [attempt, setAttempt] = useState(0);
  const [failed, setFailed] = useState<string>();
  const { amount, pct } = cognaraPnlFigures(strategy, t);

  const cacheKey = `${attempt} ${isPnlShown} ${url}`;
  // Another function would mean another picture.
  const pictureFetch = useCallback(
    async (orientation: ModalShareOrientation) => {
      const body = cognaraShareImageBody(strategy, {
        isPnlShown,
        nickname,
        orientation,
        pnl: { amount, pct },
        url,
      });
      const request = {
        method: 'POST',
        headers: { 'content-type': 'application/json' },
        body: JSON.stringify(body),
      };
      const response = await networkFetch(`${envServer().bff}/v1/canvas/cognara`, request).catch(
        () => null,
      );
      if (!response?.ok) setFailed(`${orientation} ${cacheKey}`);
      return response;
    },
    [amount, cacheKey, isPnlShown, nickname, pct, strategy, url],
  );
  const picture = useModalShare(pictureFetch, { cacheKey });
  const hasFailed = !picture.source && failed === `${picture.orientation} ${cacheKey}`;

  return (
    <ModalShare onClose={onResolve} testID="CognaraShareModal">
      <Modal.Content contentContainerStyle={{ gap: SPACE.l }}>
        <Modal.Title>{t('cognara.share.title')}</Modal.Title>
        <ModalShare.OrientationFilter
          onValueChange={picture.setOrientation}
          selectedValue={picture.orientation}
        />
        {hasFailed ? (
          <LoadFailed onRetry={() => setAttempt(attempt + 1)} title={t('cognara.share.failed')} />
        ) : (
          <ModalShare.Image orientation={picture.orientation} source={picture.source} />
        )}
        <BinaryControlSimple
          Control={Checkbox}
          onValueChange={setIsPnlShown}
          size="l"
          testID="CognaraShareAmount"
          text={t('cognara.share.amount')}
          value={isPnlShown}
        />
      </Modal.Content>
      <ModalShare.Buttons
        fileName="cognara-strategy.png"
        onDidShare={onResolve}
        source={picture.source}
      />
    </ModalShare>
  );
}
