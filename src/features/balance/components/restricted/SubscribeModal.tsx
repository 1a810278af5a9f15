/*
 * Shows one switch per notice for a paused deposit or withdrawal and sends the changed ones to the
 * server. The rows come from the currency and the operation, their saved positions from the
 * subscription list, and the user's presses are laid over both. On confirm, the difference between
 * switches and list becomes the mutation's input. Until the list has loaded there are no switches
 * and the button is disabled, since there is nothing to compare with.
 */
import { useState } from 'react';
import { useAction } from '#/shared/action/useAction';
import { mutationExecute } from '#/shared/api/core/query/mutationExecute';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  ButtonSimple,
  LoadAbsent,
  Modal,
  type ModalProps,
  RowToggle,
  SPACE,
  toastSuccessShow,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { subscriptionsQuery, subUnsubMutation } from '../../core/api/depositWithdrawSubscriptions';
import {
  type SubscribeToggles,
  subscribeModalChanges,
  subscribeModalRows,
  subscribeModalToggleState,
} from '../../core/subscribeRows';
import type { AssetOperation } from './restrictedAsset';

/** Offers a notice for when a paused operation works again. It never resolves. */
export function SubscribeModal({
  onReject,
  payload: { ticker, type },
}: ModalProps<{ ticker: string; type: AssetOperation }>) {
  const { data: currency } = useCurrencyMeta(ticker);
  const { data: list, error, refetch } = useQuery(subscriptionsQuery());
  // Holds just the switches the user has pressed, by row key, so a list that arrives or changes
  // later still shows through for the untouched ones.
  const [edits, setEdits] = useState<SubscribeToggles>({});
  const rows = subscribeModalRows(currency, { ticker, type });
  // The edits are spread last so that they win: a row saved as on and switched off by the user
  // gives true, then false.
  const toggles = { ...subscribeModalToggleState(rows, list ?? []), ...edits };

  const save = useAction(
    async () => {
      // The fallback to an empty list is for the types: the button can't be pressed without a
      // list. A rejected mutation clears the edits as well, but skips the toast below.
      const changes = subscribeModalChanges(rows, toggles, list ?? []);
      // However it ends, the list has been read again and says what the switches should.
      await mutationExecute(subUnsubMutation(), changes).finally(() => setEdits({}));
      toastSuccessShow(t('subscribe.toast.success'));
    },
    { onDone: () => onReject() },
  );

  return (
    <Modal onClose={onReject} testID="SubscribeModal">
      <Modal.Content>
        <Modal.Title>{t(`subscribe.title.${type}`, { ticker })}</Modal.Title>
        <Modal.Text style={{ marginBottom: SPACE.s }}>{t(`subscribe.text.${type}`)}</Modal.Text>
        {list ? (
          rows.map(({ key, title }) => (
            <RowToggle
              key={key}
              onValueChange={(isOn) => setEdits({ ...edits, [key]: isOn })}
              testID={`SubscribeModal/${key}`}
              title={title}
              value={toggles[key] ?? false}
            />
          ))
        ) : (
          <LoadAbsent height={56} query={{ error, refetch }} title={t('subscribe.failed')} />
        )}
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          disabled={!list}
          loading={save.isPending}
          onPress={() => save.run()}
          testID="Confirm"
          text={t('subscribe.confirm')}
        />
      </Modal.ButtonContainer>
    </Modal>
  );
}
