/*
 * Shows the assistant to a logged-in user and a guest view to anyone else. The open tab is derived
 * from the route's parameters and changed by writing them back, so there is no second copy of it
 * to keep in step. A chat-only route drops the tab row, ignores any tab it was given and tells the
 * header buttons that there is no history.
 */
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import { Screen, SPACE, TabNavigation, TabsSimple } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { CognaraTab } from '#/shared/navigation/routeValues/CognaraTab';
import { lazyPart } from '#/shared/other/core/lazyPart';
import { CognaraHeaderButtons } from '../components/CognaraHeaderButtons';
import { CognaraChatTab } from '../components/chat/CognaraChatTab';
import { CognaraGuest, CognaraLoading } from '../components/cognaraStates';

const CognaraTemplatesList = lazyPart(
  () => import('../components/lists/CognaraTemplatesList').then((m) => m.CognaraTemplatesList),
  CognaraLoading,
);
const CognaraStrategiesTab = lazyPart(
  () => import('../components/lists/CognaraStrategiesTab').then((m) => m.CognaraStrategiesTab),
  CognaraLoading,
);

/** The stopped strategies lie under the same heading as the active ones. */
const HEADINGS = [CognaraTab.Chat, CognaraTab.Templates, CognaraTab.Active];

/** The assistant: its chat, its templates and the user's strategies. */
export function CognaraScreen() {
  const navigation = useNavigation();
  const { name, params } = useRoute<'Cognara'>();
  const isLoggedIn = useIsLoggedIn();
  const isChatOnly = Boolean(params?.chatOnly);
  // A missing or unrecognised tab ends up as Chat, and so does any tab on a chat-only route.
  const tab =
    Object.values(CognaraTab).find((each) => !isChatOnly && each === params?.tab) ??
    CognaraTab.Chat;
  // Only the highlighted heading folds Stopped into Active; the strategies tab still gets the real
  // tab and can tell them apart.
  const heading = tab === CognaraTab.Stopped ? CognaraTab.Active : tab;
  const tabChange = (next: CognaraTab) => navigation.setParams({ tab: next });
  useNavigationOptions(navigation, {
    headerRight: () => <CognaraHeaderButtons hasHistory={!isChatOnly} />,
  });

  // The chat stays mounted under every heading and is only told whether it is shown, so what it
  // holds survives a change of tab. The templates and the strategies are unmounted when left.
  return (
    <Screen testID={name}>
      <Screen.ContentView>
        {isLoggedIn ? (
          <>
            {!isChatOnly && (
              <TabsSimple
                onValueChange={tabChange}
                selectedValue={heading}
                size="m"
                style={{ marginBottom: SPACE.m }}
                Tab={TabNavigation}
                tabTestID="CognaraTab"
                titleOf={(each) => t(`cognara.main.tab.${each}`)}
                values={HEADINGS}
              />
            )}
            <CognaraChatTab isShown={heading === CognaraTab.Chat} />
            {heading === CognaraTab.Templates && <CognaraTemplatesList />}
            {heading === CognaraTab.Active && (
              <CognaraStrategiesTab onTabChange={tabChange} tab={tab} />
            )}
          </>
        ) : (
          <CognaraGuest />
        )}
      </Screen.ContentView>
    </Screen>
  );
}
