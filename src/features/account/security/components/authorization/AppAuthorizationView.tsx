import { type StyleProp, View, type ViewStyle } from 'react-native';
import type { AppAuthorizationToken } from '#/features/twoFa/core/api/securityContract';
import {
  ButtonDeletePlain,
  ButtonSecondary,
  ButtonSimple,
  modalPresent,
  RADIUS,
  SPACE,
  Styles,
  Text,
  useStyles,
} from '#/shared/designSystem';
import { useTranslation } from '#/shared/localization/useTranslation';
import { noop } from '#/shared/other/core/noop';
import { dateFromSeconds } from '#/shared/time/date';
import { dateFormat } from '#/shared/time/dateFormat';
import { TimeUnit } from '#/shared/time/TimeUnit';
import { AppAuthorizationScopeModal } from './AppAuthorizationScopeModal';
import { RemoveAppAuthorizationModal } from './RemoveAppAuthorizationModal';

type AppAuthorizationViewProps = { token: AppAuthorizationToken; style?: StyleProp<ViewStyle> };

/** One application that may act for the user. */
export function AppAuthorizationView({ token, style }: AppAuthorizationViewProps) {
  const { t } = useTranslation();
  const styles = useStyles(sheet);
  const { clientName, createdAt, scopes } = token;
  const date = dateFormat(dateFromSeconds(createdAt), { unit: TimeUnit.Day });
  return (
    <View style={[styles.card, style]} testID="AppAuthorization">
      <View style={{ gap: SPACE.xxs }}>
        <Text accessibilityRole="header" numberOfLines={1} variant="h4">
          {clientName}
        </Text>
        <Text>{t('appAuthorization.item.date', { date })}</Text>
      </View>
      <View style={styles.buttons}>
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={() => modalPresent(AppAuthorizationScopeModal, { scopes }).catch(noop)}
          size="s"
          testID="AppAuthorizationScopes"
          text={t('appAuthorization.item.scopes')}
        />
        <ButtonSimple
          Button={ButtonDeletePlain}
          onPress={() => modalPresent(RemoveAppAuthorizationModal, { token }).catch(noop)}
          size="s"
          testID="AppAuthorizationRemove"
          text={t('appAuthorization.item.remove')}
        />
      </View>
    </View>
  );
}

const sheet = Styles.create(({ theme }) => ({
  card: {
    backgroundColor: theme.color.bgLayer1,
    borderRadius: RADIUS.l,
    gap: SPACE.m,
    padding: SPACE.l,
    ...theme.shadow.s,
  },
  buttons: { flexDirection: 'row', justifyContent: 'space-between' },
}));
