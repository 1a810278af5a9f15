/*
 * Fills SessionsUnavailable with a red cross, the caller's text and title, and one button that
 * leads to the Home tab.
 */
import { ButtonSimple, IconCloseRed } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { SessionsUnavailable } from './SessionsUnavailable';

/** Stands for the screen of something that doesn't exist, and leads home. */
export function ItemUnavailable(props: { text: string; title: string }) {
  const navigation = useNavigation();
  // popTo goes back to the Tabs screen already in the stack, so this screen isn't left behind it.
  return (
    <SessionsUnavailable {...props} Icon={<IconCloseRed size={64} />}>
      <ButtonSimple
        onPress={() => navigation.popTo('Tabs', { screen: 'Home' })}
        style={{ flex: 1 }}
        testID="GoToMain"
        text={t('activeSessions.notAuthorized.button.goToMain')}
      />
    </SessionsUnavailable>
  );
}
