/*
 * Shows the user's codes in a pager with one tab per code type, with buttons to filter, create and
 * activate. `CodesScreen` checks the login and mounts `Codes` only for a logged-in user. Inside, a
 * single `type` state drives both the tab bar and the pager, so a tap and a swipe end in the same
 * place, and route params can set it as well. The quick transfer promo runs beside this on its own
 * timer and remembers in its store that it was shown.
 */
import ListFilter from 'lucide-react-native/icons/list-filter';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import {
  quickTransferStore,
  quickTransferStoreActions,
} from '#/features/quickTransfer/core/quickTransferStore';
import { useIsLoggedIn } from '#/shared/api/core/query/useIsLoggedIn';
import {
  BaseTab,
  ButtonIcon,
  ButtonPlainPrimary,
  ButtonSecondary,
  ButtonSimple,
  modalLazy,
  modalPresent,
  RemoveInsets,
  Screen,
  ScreenStateNotAuthorized,
  Styles,
  TabNavigation,
  TabPager,
  useStore,
  useStyles,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { NavigationHeader } from '#/shared/navigation/components/NavigationHeader';
import { useIsLazy } from '#/shared/navigation/core/useIsLazy';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { useNavigationRouteConsume } from '#/shared/navigation/utils/useNavigationRouteConsume';
import { FeatureStatus, featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { useCodesAccess } from '../components/CodesGate';
import { CodesList } from '../components/CodesList';
import { CodeType } from '../core/codesEnums';
import { useCodesFilterEnabled } from '../core/codesFilter';

const QuickTransferPromoModal = modalLazy(() =>
  import('#/features/quickTransfer/components/QuickTransferPromoModal').then(
    (m) => m.QuickTransferPromoModal,
  ),
);

/**
 * The order of the enum's values is the order of the tabs and of the pages.
 */
const TYPES = Object.values(CodeType);
const PROMO_DELAY = 300;

/**
 * Route params may carry any string, so the value is matched against the enum. A missing or
 * unknown type gives `CodeType.All` instead of a tab that doesn't exist.
 */
const typeRead = (type: string | undefined) => TYPES.find((each) => each === type) ?? CodeType.All;

/**
 * The dot appears while the filter is enabled. It lies over the button, and `pointerEvents="none"`
 * lets presses on it reach the button.
 */
function FilterButton() {
  const navigation = useNavigation();
  const styles = useStyles(sheet);
  const isEnabled = useCodesFilterEnabled();
  return (
    <View>
      <ButtonIcon
        accessibilityLabel={t('filter.title.codes')}
        Button={ButtonPlainPrimary}
        Icon={ListFilter}
        onPress={() => navigation.navigate('CodesFilter')}
        testID="CodesHeaderFilter"
      />
      {isEnabled && <View pointerEvents="none" style={styles.dot} testID="CodesFilterDot" />}
    </View>
  );
}

/** Once, and not while something else is in front. */
function useQuickTransferPromo() {
  const isOffered = featureIsEnabled(useAppFeatures().quickSend);
  const wasShown = useStore(quickTransferStore, (state) => state.wasQuickSendModalShown);
  const isLazy = useIsLazy();
  // All three must hold: the feature is on, the promo hasn't been shown, and the screen isn't
  // lazy. A change in any of them can flip this flag, which starts or cancels the timer below.
  const isDue = isOffered && !wasShown && !isLazy;
  useEffect(() => {
    if (!isDue) return;
    const timer = setTimeout(() => {
      // Marked as shown before the modal opens, so a remount while it is open doesn't offer it
      // again. The store change also turns `isDue` false and runs the cleanup, which is harmless
      // because the timer has already fired.
      quickTransferStoreActions().setWasQuickSendModalShown(true);
      void modalPresent(QuickTransferPromoModal, undefined);
    }, PROMO_DELAY);
    // Leaving within the 300 ms cancels the promo with its flag still unset, so it can come on a
    // later visit.
    return () => clearTimeout(timer);
  }, [isDue]);
}

function Codes() {
  const navigation = useNavigation();
  const route = useRoute<'Codes'>();
  const styles = useStyles(sheet);
  const creation = useCodesAccess('create');
  const activation = useCodesAccess('activate');
  const [type, setType] = useState(typeRead(route.params?.type));
  // `useState` takes its initial value on the first render alone. Params that reach an already
  // mounted screen, such as a link to another tab, have to be applied here.
  useNavigationRouteConsume(route, () => setType(typeRead(route.params?.type)));
  useQuickTransferPromo();

  // Only `Disabled` stops the user here, with the refusal that belongs to that access. Any other
  // status navigates; for creation, the currency screen then applies its own `CodesGate`.
  const open = ({ refusalShow, status }: typeof creation, name: 'CodeActivate' | 'CodeCurrency') =>
    status === FeatureStatus.Disabled ? refusalShow() : navigation.navigate(name);

  return (
    <Screen testID={route.name}>
      <NavigationHeader right={<FilterButton />} title={t('codes.title')} />
      <TabNavigation.Container onValueChange={setType} selectedValue={type}>
        {TYPES.map((value) => (
          <TabNavigation key={value} testID={`CodesTab/${value}`} value={value}>
            <TabNavigation.Title>{t(`codes.tab.${value}`)}</TabNavigation.Title>
          </TabNavigation>
        ))}
      </TabNavigation.Container>
      <RemoveInsets noHorizontal style={styles.pages}>
        <TabPager onValueChange={setType} selectedValue={type}>
          {TYPES.map((tab) => (
            <BaseTab key={tab} tab={tab}>
              <CodesList
                onSelect={(code) => navigation.navigate('CodeDetails', { code })}
                type={tab}
              />
            </BaseTab>
          ))}
        </TabPager>
      </RemoveInsets>
      <Screen.ButtonContainer horizontal>
        <ButtonSimple
          onPress={() => open(creation, 'CodeCurrency')}
          style={styles.button}
          testID="CodesCreate"
          text={t('codes.create.action')}
        />
        <ButtonSimple
          Button={ButtonSecondary}
          onPress={() => open(activation, 'CodeActivate')}
          style={styles.button}
          testID="CodesActivate"
          text={t('codes.activate.action')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * The login check sits outside `Codes` so that its hooks, the promo timer among them, don't run
 * for a logged-out user. Logging out unmounts `Codes` and drops the selected tab.
 */
export function CodesScreen() {
  if (useIsLoggedIn()) return <Codes />;
  return (
    <>
      <NavigationHeader />
      <ScreenStateNotAuthorized
        text={t('codes.empty.description')}
        title={t('codes.unauthorized')}
      />
    </>
  );
}

/**
 * The dot's radius of 5 is half its size of 10, which makes it a circle. Its border of 2 on each
 * side takes the background colour, leaving a green centre 6 wide that looks cut out of the icon.
 */
const sheet = Styles.create(({ theme }) => ({
  pages: { backgroundColor: theme.color.bgLayer1, flex: 1, overflow: 'hidden' },
  button: { flex: 1 },
  dot: {
    backgroundColor: theme.color.accentGreen,
    borderColor: theme.color.bg,
    borderRadius: 5,
    borderWidth: 2,
    height: 10,
    position: 'absolute',
    right: -2,
    top: 1,
    width: 10,
  },
}));
