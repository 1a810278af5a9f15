/*
 * Shows the settings of a bot as a list of rows and asks the user to confirm or back out. The
 * caller prepares the rows; the modal draws them and reports the choice through `onResolve` or
 * `onReject`. The market serves only to pick the closing note, which differs for demo markets.
 */
import type { MarketMeta } from '#/features/markets/core/market/MarketMeta';
import { Modal, ModalConfirm, type ModalProps, Row, SPACE, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { botMarketIsDemo } from '../core/botMarket';
import { type BotConfirmRow, RowType } from '../form/botConfirmRows';

function BotConfirmRows({ rows }: { rows: BotConfirmRow[] }) {
  // Hidden rows may be passed in and are dropped here. The row's `key` must be unique, as it
  // serves both React and the test id, and the investment is set in larger type than the rest.
  return rows
    .filter(({ visible }) => visible)
    .map(({ key, text, title, type }) => (
      <Row key={key} testID={`BotRow/${key}`}>
        <Row.Item position="start">
          <Row.Title>{title}</Row.Title>
        </Row.Item>
        <Row.Item position="end">
          {type === RowType.Investment ? (
            <Text variant="h4">{text}</Text>
          ) : (
            <Row.Text>{text}</Row.Text>
          )}
        </Row.Item>
      </Row>
    ));
}

/** The last look at a bot's settings before it starts. */
export function BotConfirmModal({
  onReject,
  onResolve,
  payload: { market, rowsConfig },
}: ModalProps<{ market: MarketMeta; rowsConfig: BotConfirmRow[] }>) {
  // `onResolve` is wrapped so that nothing the button passes along becomes the modal's result.
  return (
    <ModalConfirm
      confirmText={t('bots.details.modal.confirm.button')}
      onClose={onReject}
      onConfirm={() => onResolve()}
      testID="BotConfirmModal"
    >
      <Modal.Title>{t('bots.details.modal.confirm.title')}</Modal.Title>
      <Row.Container backgroundColor="bgLayer2">
        <BotConfirmRows rows={rowsConfig} />
      </Row.Container>
      <Text style={{ marginTop: SPACE.m }} variant="body-s">
        {botMarketIsDemo(market.market)
          ? t('bots.details.modal.confirm.demo')
          : t('bots.details.modal.confirm.text')}
      </Text>
    </ModalConfirm>
  );
}
