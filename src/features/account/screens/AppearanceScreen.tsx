/*
 * Lets the user choose the colour scheme, the app's icon, the start page, the home background and
 * haptics. The background and the start page live in the account store, which the rows subscribe
 * to, so a choice shows at once without being passed back. Some rows depend on lite mode, the card
 * feature, the phone's haptics or the account in use. With `withTour` in the route's params, the
 * screen also starts a tour that explains the background tiles.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { hapticsExist } from '#/platform/hapticsExist';
import { useUser } from '#/shared/api/core/session/useUser';
import { isLiteMode } from '#/shared/appMode/isLiteMode';
import {
  Modal,
  type ModalProps,
  modalPresent,
  Row,
  Screen,
  SPACE,
  Styles,
  Text,
  TooltipProvider,
  TooltipView,
  useStore,
  useTooltip,
  useUIStoreTheme,
} from '#/shared/designSystem';
import { backgroundImageStyle } from '#/shared/designSystem/core/edgeEffect';
import { t } from '#/shared/localization/t';
import { useRoute } from '#/shared/navigation/core/useRoute';
import { ModalSelect } from '#/shared/other/components/modal/ModalSelect';
import { featureIsEnabled } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import { AccountField } from '../components/AccountField';
import { AccountSection } from '../components/AccountSection';
import { AccountHapticToggle } from '../components/appearance/AccountHapticToggle';
import { AppearanceColorSchemeModal } from '../components/appearance/AppearanceColorSchemeModal';
import { AppearanceTile } from '../components/appearance/AppearanceTile';
import { handleAppIconPress, useAppIcon } from '../components/appearance/appIconChoice';
import { accountStore, accountStoreActions, HomeBgType, StartPage } from '../core/accountStore';
import { homeGradientColorsForType } from '../core/homeGradients';
import { subAccountIsSwitched } from '../core/subAccount/subAccountIsSwitched';
import { appIconDefaultName } from '../utils/AppIconModule/appIcon';
import { accountCaptureChangeBackgroundColorClicked } from '../utils/analytics/accountCapture';

/**
 * The place of each step in the tour, counted from 0. A further step needs an index of its own
 * here.
 */
const CustomizationOnboardingStepIndex = { HomeBg: 0 } as const;

/**
 * The backgrounds on offer, in the order of the tiles. `SubAcc` is left out because the user can't
 * choose it.
 */
const HOME_BG_TYPES = [HomeBgType.Blue, HomeBgType.Green, HomeBgType.Pink, HomeBgType.Red];

type HomeBgOptionProps = {
  type: HomeBgType;
  name: string;
  /**
   * Undefined matches none of the tiles, so none is marked as selected.
   */
  selected: HomeBgType | undefined;
  onSelect: (type: HomeBgType) => void;
};

function HomeBgOption({ name, onSelect, selected, type }: HomeBgOptionProps) {
  const theme = useUIStoreTheme();
  // `join()` puts a comma between the two colours, which gives the form `linear-gradient(to top
  // left, first,second)`. This relies on the type having an entry among the gradients, as the four
  // offered here do.
  const gradient = `linear-gradient(to top left, ${homeGradientColorsForType(type)?.join()})`;
  // Reports the press to analytics before the store is changed. Pressing the tile that is already
  // selected takes the same path.
  const select = () => {
    accountCaptureChangeBackgroundColorClicked(theme, type);
    onSelect(type);
  };
  return (
    <AppearanceTile
      isSelected={type === selected}
      name={name}
      onPress={select}
      radius={80}
      testID={`HomeBg/${type}`}
    >
      <View style={[Styles.absoluteFill, backgroundImageStyle(gradient)]} />
    </AppearanceTile>
  );
}

function HomeBgSection() {
  // Selects only this field, so other changes in the account store don't re-render the tiles.
  const homeBg = useStore(accountStore, (state) => state.homeBg);
  return (
    <AccountSection title={t('settings.customization.homeBg.title')}>
      <TooltipView
        cta={t('global.action.understood')}
        name={t('settings.customization.homeBg.title')}
        order={CustomizationOnboardingStepIndex.HomeBg}
        role="radiogroup"
        style={styles.tiles}
        text={t('settings.customization.homeBg.tour')}
      >
        {HOME_BG_TYPES.map((type) => (
          <HomeBgOption
            key={type}
            name={t(`settings.customization.homeBg.name.${type}`)}
            onSelect={accountStoreActions().setHomeBg}
            selected={homeBg}
            type={type}
          />
        ))}
      </TooltipView>
    </AccountSection>
  );
}

function AppearanceStartPageModal({ onResolve }: ModalProps) {
  // Follows the values of `StartPage`, so a new one appears here by itself, but it needs a
  // translation under `startPage.name`.
  const options = Object.values(StartPage).map((key) => ({
    key,
    label: t(`settings.customization.startPage.name.${key}`),
  }));
  // Saves first and then closes. The modal resolves without a value because the screen reads the
  // choice from the store, and closing it without a choice resolves in the same way.
  const select = (startPage: StartPage) => {
    accountStoreActions().setStartPage(startPage);
    onResolve();
  };
  return (
    <ModalSelect
      onClose={onResolve}
      onSelect={select}
      options={options}
      testID="AppearanceStartPageModal"
      title={t('settings.customization.startPage.title')}
      value={useStore(accountStore, (state) => state.startPage)}
    >
      <Modal.Text>{t('settings.customization.startPage.text')}</Modal.Text>
    </ModalSelect>
  );
}

/** How the app looks and feels. */
export function AppearanceScreen() {
  const withTour = useRoute<'AccountAppearance'>().params?.withTour;
  const tooltip = useTooltip();
  const theme = useUIStoreTheme();
  // A missing icon name falls back to the default one, since the name becomes part of a
  // translation key below.
  const icon = useAppIcon() ?? appIconDefaultName();
  const startPage = useStore(accountStore, (state) => state.startPage);
  const { cryptoCard } = useAppFeatures();
  // The start page is offered only with the card feature and outside lite mode; both conditions
  // must hold for the row to show.
  const hasCard = featureIsEnabled(cryptoCard);
  // A sub-account has a background of its own, by which it is known.
  const isSwitched = subAccountIsSwitched(useUser().data);
  // Lite mode hides the start page and the home backgrounds, but leaves the colour scheme and the
  // app's icon.
  const isLite = isLiteMode();

  // Has to be an effect, because the ref is filled only when `TooltipProvider` has mounted. During
  // the first render `tooltip.current` would still be empty and the tour wouldn't start.
  useEffect(() => {
    if (withTour) tooltip.current?.start();
  }, [tooltip, withTour]);

  return (
    <Screen testID="AccountAppearance">
      <TooltipProvider ref={tooltip}>
        <Screen.Content contentContainerStyle={{ gap: SPACE.xl }}>
          <Text.Heading>{t('settings.customization.title')}</Text.Heading>
          <Row.Container>
            <AccountField
              additionalText={t(`account.appearance.${theme}`)}
              onPress={() => void modalPresent(AppearanceColorSchemeModal)}
              testID="AppearanceColorScheme"
              text={t('settings.customization.colorScheme.modal.title')}
            />
            <AccountField
              additionalText={t(`settings.customization.appIcon.name.${icon}`)}
              onPress={handleAppIconPress}
              testID="AppearanceAppIcon"
              text={t('settings.customization.appIcon.title')}
            />
            {hasCard && !isLite && (
              <AccountField
                additionalText={t(`settings.customization.startPage.name.${startPage}`)}
                onPress={() => void modalPresent(AppearanceStartPageModal)}
                testID="AppearanceStartPage"
                text={t('settings.customization.startPage.title')}
              />
            )}
          </Row.Container>
          {!isLite && !isSwitched && <HomeBgSection />}
          {hapticsExist() && (
            <Row.Container>
              <AccountHapticToggle />
            </Row.Container>
          )}
        </Screen.Content>
      </TooltipProvider>
    </Screen>
  );
}

const styles = Styles.create({
  tiles: { flexDirection: 'row', gap: SPACE.l, justifyContent: 'center', padding: SPACE.l },
});
