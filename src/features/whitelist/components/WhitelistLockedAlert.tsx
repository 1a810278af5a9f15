/*
 * Draws the notice that the whitelist is locked, with a button that leads to Support. The caller's
 * props are spread after the defaults, so they can replace the texts, the test id or the `Alert`,
 * but not the button, because JSX children win over a `children` prop.
 */
import {
  AlertSimple,
  type AlertSimpleProps,
  AlertWarning,
  ButtonSimple,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { useNavigation } from '#/shared/navigation/core/useNavigation';

/** Support has locked the whitelist. */
export function WhitelistLockedAlert(props: Partial<AlertSimpleProps>) {
  const { t } = useTranslation();
  const navigation = useNavigation();
  return (
    <AlertSimple
      Alert={AlertWarning}
      testID="WhitelistLockedAlert"
      text={t('whitelist.locked.alert.text')}
      title={t('whitelist.locked.alert.title')}
      {...props}
    >
      <ButtonSimple
        Button={AlertWarning.Button}
        onPress={() => navigation.navigate('Support')}
        testID="WhitelistLockedAlertSupport"
        text={t('whitelist.locked.alert.support')}
      />
    </AlertSimple>
  );
}
