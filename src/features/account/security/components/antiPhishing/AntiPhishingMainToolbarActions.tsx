/*
 * Renders the toolbar buttons of the anti-phishing screen. The info button is there from the
 * start, while the history button depends on the result of antiPhishingInfoQuery.
 */
import History from 'lucide-react-native/icons/history';
import { View } from 'react-native';
import { useQuery } from '#/shared/api/core/query/useQuery';
import { ButtonIcon, ButtonInfo, ButtonPlainPrimary, SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { antiPhishingInfoQuery } from '../../core/api/antiPhishing';

const style = { padding: SPACE.xs };

/** Leads from the code to its history and to its introduction. */
export function AntiPhishingMainToolbarActions() {
  const navigation = useNavigation();
  const info = useQuery(antiPhishingInfoQuery()).data;
  // Undefined until the query has data, so the history button appears only after loading. Either a
  // code or the enabled flag is enough to show it.
  const hasHistory = info && (info.antiPhishingCode || info.isAntiPhishingCodeEnabled);
  // hideActionButton goes along as a parameter when the introduction is opened from here.
  return (
    <View style={{ flexDirection: 'row' }}>
      {hasHistory && (
        <ButtonIcon
          accessibilityLabel={t('antiPhishing.history.title')}
          Button={ButtonPlainPrimary}
          Icon={History}
          onPress={() => navigation.navigate('AntiPhishingHistory')}
          style={style}
          testID="History"
        />
      )}
      <ButtonInfo
        Button={ButtonPlainPrimary}
        onPress={() => navigation.navigate('AntiPhishingLanding', { hideActionButton: true })}
        style={style}
        testID="Info"
      />
    </View>
  );
}
