/*
 * Shows a drafted check for a last look and creates it when the user confirms. The draft arrives
 * as the modal's payload, is laid out in rows and goes to the create mutation, whose outcome
 * settles the modal. Closing the modal rejects it without a request.
 */
import type { ReactNode } from 'react';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import {
  Modal,
  ModalConfirm,
  type ModalProps,
  RowSimple,
  SPACE,
  TextVirtual,
} from '#/shared/designSystem';
import { BaseTrans } from '#/shared/localization/BaseTrans';
import { t } from '#/shared/localization/t';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import { checkParams } from '#/shared/navigation/utils/checkParams';
import { type CheckCreateResult, checkCreateMutation } from '../core/api/checks';
import { type CheckDraft, checkAmountFormat } from '../core/checkRules';
import type { CheckSecurityType } from '../core/checksEnums';
import {
  ChecksRowSecurityCodeCopy,
  ChecksServiceFeeRow,
  ChecksTypeInfoRow,
  CheckTextRow,
} from './checkRows';

/**
 * `code` is optional: without one, its row is left out and the mutation gets an undefined
 * `securityCode`.
 */
export type CheckReview = CheckDraft & { type: CheckSecurityType; code?: string };

/**
 * `children` is optional because the element is written without any below; `BaseTrans` fills in
 * the translated words of the link.
 */
function TermsLink({ children, onPress }: { children?: ReactNode; onPress: () => void }) {
  return (
    <TextVirtual color="link" onPress={onPress}>
      {children}
    </TextVirtual>
  );
}

/** The last look at a check. Resolves with the creation, which still waits for the second factor. */
export function ChecksReviewConfirmModal({
  onReject,
  onResolve,
  payload,
}: ModalProps<CheckReview, CheckCreateResult>) {
  // The draft calls it `currency`, while the mutation and `checkAmountFormat` take a `ticker`,
  // hence the rename.
  const { amount, code, currency: ticker, note, type } = payload;
  // Both outcomes are handed to one `then`, so a failed creation closes the modal through
  // `onReject` and the caller gets the error.
  const create = () =>
    mutationExecute(checkCreateMutation(), { amount, note, securityCode: code, ticker, type }).then(
      onResolve,
      onReject,
    );
  return (
    <ModalConfirm
      confirmText={t('checks.review.confirm')}
      onClose={onReject}
      onConfirm={create}
      testID="ChecksReviewConfirmModal"
    >
      <Modal.Title>{t('checks.review.title')}</Modal.Title>
      <RowSimple text={checkAmountFormat({ amount, ticker })} title={t('global.amount')} />
      <ChecksServiceFeeRow text={t('checks.review.free')} title={t('checks.row.fee')} />
      <ChecksTypeInfoRow
        text={t(`checks.type.${type}.title`)}
        title={t('checks.row.type')}
        type={type}
      />
      {code && <ChecksRowSecurityCodeCopy text={code} title={t('checks.row.code')} />}
      {note && <CheckTextRow text={note} title={t('checks.row.note')} />}
      <BaseTrans
        components={{
          Link: <TermsLink onPress={() => linkingOpenExternalUrl(checkParams('/terms/checks'))} />,
        }}
        i18nKey="checks.review.terms"
        style={{ marginTop: SPACE.s }}
        variant="body-s"
      />
    </ModalConfirm>
  );
}
