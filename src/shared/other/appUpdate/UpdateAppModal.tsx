/*
 * Shows the update prompt in two forms, required and optional, chosen by
 * useAccountForceUpdateRequired. The version and notes come from the same cached query that this
 * decision rests on. Showing it stores the date, skipping stores the version, and a finished
 * update resolves the modal; closing it in another way rejects.
 */
import { useEffect, useEffectEvent } from 'react';
import { ScrollView, View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { ButtonSimple, Modal, type ModalProps } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { accountUpdateInfoQuery } from './accountUpdateInfoQuery';
import { appUpdateRun } from './appUpdateRun';
import { appUpdateStoreActions } from './appUpdateStore';
import { SvgUpdateLogo } from './SvgUpdateLogo';
import { useAccountForceUpdateRequired } from './useAccountForceUpdateRequired';

type UpdateEvent = (properties: { isRequired: boolean; version: string }) => void;

/** How the prompt reports that it was shown, and that its update was pressed. */
export type UpdateAppEvents = { onShown: UpdateEvent; onUpdate: UpdateEvent };

const NOTES_HEIGHT_MAX = 220;

/** Offers the store's newer version. One that isn't needed can be skipped for good. */
export function UpdateAppModal({
  onResolve,
  onReject,
  payload,
}: ModalProps<UpdateAppEvents | undefined>) {
  const { data } = useQuery(accountUpdateInfoQuery());
  const isRequired = useAccountForceUpdateRequired();
  // Without data the version is an empty string and the notes are left out, so the modal can
  // render before the query has answered.
  const { version = '', releaseNotes } = data?.storeVersionInfo ?? {};

  // An effect event sees the current payload, isRequired and version without being a dependency.
  // The effect below can thus run on mount alone, and a later answer of the query doesn't report
  // the prompt as shown again.
  const shown = useEffectEvent(() => {
    appUpdateStoreActions().setLastDisplayDate(Date.now());
    payload?.onShown({ isRequired, version });
  });
  useEffect(() => shown(), []);

  const update = async () => {
    payload?.onUpdate({ isRequired, version });
    // After a cancelled or failed update the modal stays open, so the user can try again.
    // appUpdateRun has told of a failure by then.
    if ((await appUpdateRun()) === 'done') onResolve();
  };
  // Offered only when the update is optional. The required form's "later" button gets no handler
  // here, so it records no version as skipped.
  const skip = () => {
    appUpdateStoreActions().setSkippedUpdateVersion(version);
    onReject();
  };

  return (
    <Modal onClose={() => onReject()} testID="UpdateAppModal">
      <Modal.Content>
        <View style={{ alignItems: 'center', marginBottom: 20 }}>
          <SvgUpdateLogo height={80} width={80} />
        </View>
        <Modal.Title style={{ textAlign: 'center' }}>
          {t(isRequired ? 'updateApp.titleRequired' : 'updateApp.title')}
        </Modal.Title>
        <Modal.Text style={{ textAlign: 'center' }}>
          {t(isRequired ? 'updateApp.textRequired' : 'updateApp.text', { version })}
        </Modal.Text>
        {releaseNotes && (
          <ScrollView style={{ marginVertical: 16, maxHeight: NOTES_HEIGHT_MAX }}>
            <Modal.Text color="textHead" style={{ marginBottom: 4 }}>
              {t('updateApp.notes')}
            </Modal.Text>
            <Modal.Text>{releaseNotes}</Modal.Text>
          </ScrollView>
        )}
      </Modal.Content>
      <Modal.ButtonContainer>
        <ButtonSimple
          autoLoading
          onPress={update}
          testID="UpdateApp"
          text={t('updateApp.update')}
        />
        {isRequired ? (
          <Modal.ButtonClose title={t('updateApp.later')} />
        ) : (
          <Modal.ButtonClose onPress={skip} title={t('updateApp.skip')} />
        )}
      </Modal.ButtonContainer>
    </Modal>
  );
}
