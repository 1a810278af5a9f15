/*
 * Lists the user's passkeys, with renaming and deleting on each row and a button below for adding
 * one. The data comes from `passkeyListQuery`, while `usePasskeyActions` supplies the handlers and
 * the id of the passkey being deleted. Guests and a first load get screens of their own.
 */
import { useEffect } from 'react';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { useQuery } from '#/shared/api/core/query/useQuery';
import {
  ButtonSimple,
  LoadFailed,
  ResultSimple,
  Screen,
  ScreenStateLoading,
  ScreenStateNotAuthorized,
  SPACE,
  Text,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { PasskeyItem } from '../components/passkey/PasskeyItem';
import { passkeyListQuery } from '../core/api/passkeys';
import { passkeyCaptureScreenShown } from '../utils/analytics/passkeyCapture';
import { usePasskeyActions } from '../utils/passkey/usePasskeyActions';

/** The user's passkeys. */
export function PasskeysScreen() {
  const isLoggedIn = useIsLoggedIn();
  const { data: passkeys, isError, refetch } = useQuery(passkeyListQuery());
  // `deletingId` is compared with the id of each row, so the busy state shows on the passkey
  // concerned and not on the whole list.
  const { deletingId, handleAddNewPasskey, handleRenamePasskey, onDeletePasskey } =
    usePasskeyActions();
  useEffect(() => passkeyCaptureScreenShown(), []);

  // This check comes after the hooks, which must run in the same order on every render, and before
  // the loading check, so that a guest isn't left looking at a loading screen.
  if (!isLoggedIn) return <ScreenStateNotAuthorized />;
  // Loading means neither data nor an error. After an error without data the screen goes on to
  // `LoadFailed`, with the add button still in reach. If passkeys are there despite an error, they
  // stay visible. An empty array is truthy, so it passes this check and gets the text for an empty
  // list.
  if (!passkeys && !isError) return <ScreenStateLoading />;
  return (
    <Screen testID="Passkeys">
      <Screen.Content contentContainerStyle={{ gap: SPACE.m }} withRefresh>
        <Text.Heading style={{ marginBottom: SPACE.s }}>
          {t('account.passkey.passkeys.title')}
        </Text.Heading>
        {!passkeys && (
          <LoadFailed onRetry={refetch} title={t('account.passkey.passkeys.error.title')} />
        )}
        {passkeys?.length === 0 && (
          <ResultSimple
            text={t('account.passkey.passkeys.empty.text')}
            title={t('account.passkey.passkeys.empty.title')}
          />
        )}
        {passkeys?.map((passkey) => (
          <PasskeyItem
            isDeleting={deletingId === passkey.id}
            key={passkey.id}
            onDelete={() => onDeletePasskey(passkey.id)}
            onRename={() => handleRenamePasskey({ id: passkey.id, oldName: passkey.name })}
            passkey={passkey}
          />
        ))}
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          autoLoading
          onPress={handleAddNewPasskey}
          testID="PasskeyAdd"
          text={t('account.passkey.passkeys.add')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}
