/*
 * Renders the buttons of a chat screen's header: an info button that opens a page in the web view,
 * and a menu button that opens the chat history. The history modal only hands back a choice; the
 * navigation itself happens here, by changing the params of the `Cognara` route. The menu needs a
 * caller that reports some history, a logged-in user and the enabled feature.
 */
import Menu from 'lucide-react-native/icons/menu';
import { View } from 'react-native';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { ButtonIcon, ButtonInfo, modalLazy, modalPresent, SPACE } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { CognaraTab } from '#/shared/navigation/routeValues/CognaraTab';
import { featureGetCognara } from '#/shared/other/features/featureCombined';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { COGNARA_OVERVIEW_PATH, CognaraChatSource } from '../core/cognaraConstants';
import { cognaraNewChatParams } from '../utils/cognaraNavigation';

/**
 * The dynamic import defers loading the modal's module, and `then` picks its named export out of
 * the module object.
 */
const CognaraChatHistoryModal = modalLazy(() =>
  import('./modals/CognaraChatHistoryModal').then((m) => m.CognaraChatHistoryModal),
);

function CognaraHeaderInfoButton() {
  const navigation = useNavigation();
  return (
    <ButtonInfo
      accessibilityLabel={t('cognara.main.overview')}
      onPress={() => navigation.navigate('MarketingWebView', { urlOrPath: COGNARA_OVERVIEW_PATH })}
      testID="CognaraHeaderInfo"
    />
  );
}

function CognaraHeaderMenuButton() {
  const navigation = useNavigation();
  const { params } = useRoute<'Cognara'>();
  const isLoggedIn = useIsLoggedIn();
  const features = useAppFeatures();
  // This return has to stay below the hooks, since React needs them to run in the same order when
  // the login or the feature changes.
  if (!isLoggedIn || !featureIsEnabled(featureGetCognara(features))) return null;

  // The modal resolves with the chosen session's id, which opens that chat on its Chat tab.
  // Undefined stands for a new chat, whose params come from `cognaraNewChatParams`.
  const chatOpen = (sessionId: string | undefined) =>
    navigation.navigate(
      'Cognara',
      sessionId === undefined
        ? cognaraNewChatParams(CognaraChatSource.MainFlow)
        : { sessionId, tab: CognaraTab.Chat },
    );
  return (
    <ButtonIcon
      accessibilityLabel={t('cognara.history.title')}
      Icon={Menu}
      onPress={() => modalPresent(CognaraChatHistoryModal, params ?? {}).then(chatOpen)}
      testID="CognaraHeaderMenu"
    />
  );
}

export function CognaraHeaderButtons({ hasHistory }: { hasHistory: boolean }) {
  return (
    <View style={{ alignItems: 'center', flexDirection: 'row', gap: SPACE.m }}>
      <CognaraHeaderInfoButton />
      {hasHistory && <CognaraHeaderMenuButton />}
    </View>
  );
}
