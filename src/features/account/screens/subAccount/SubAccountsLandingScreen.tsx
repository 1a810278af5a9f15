/*
 * Introduces sub-accounts with a drawing, a short text and three steps, and leads on to creating
 * one. Mounting the screen records in the sub-account store that it has been shown. The steps are
 * kept as data, whose names pick both the icon and the translations.
 */
import ArrowLeftRight from 'lucide-react-native/icons/arrow-left-right';
import Layers from 'lucide-react-native/icons/layers';
import SlidersHorizontal from 'lucide-react-native/icons/sliders-horizontal';
import { useEffect } from 'react';
import { View } from 'react-native';
import {
  ButtonPlainSecondary,
  ButtonSimple,
  Icon,
  type IconDrawing,
  Screen,
  SPACE,
  Styles,
  Text,
  useTheme,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useNavigationOptions } from '#/shared/navigation/core/useNavigationOptions';
import { SubAccountInfoButton } from '../../components/subAccount/SubAccountInfoButton';
import { SvgSubAccounts } from '../../components/subAccount/subAccountDrawings';
import { subAccountStoreActions } from '../../core/subAccount/subAccountStore';

/**
 * A module constant, so renders share one options object.
 */
const HEADER = { headerRight: () => <SubAccountInfoButton Button={ButtonPlainSecondary} /> };

/**
 * The names are part of the translation keys, and their order is the order on screen. `transfer`,
 * for instance, reads `screen.subacc.lending.step.transfer.title` and the matching `.desc`, so a
 * renamed entry needs renamed texts.
 */
const STEPS = { apart: Layers, transfer: ArrowLeftRight, access: SlidersHorizontal };

type SubAccountStepProps = { Icon: IconDrawing; title: string; description: string };

/**
 * The prop is renamed to `Drawing` because `Icon` is also the design system component that draws
 * it.
 */
function SubAccountStep({ Icon: Drawing, title, description }: SubAccountStepProps) {
  return (
    <View style={styles.step}>
      <Icon color="iconSecondary" Icon={Drawing} />
      <View style={styles.stepTexts}>
        <Text variant="h4-marketing">{title}</Text>
        <Text variant="body-s">{description}</Text>
      </View>
    </View>
  );
}

/** Tells once what sub-accounts are for. */
export function SubAccountsLandingScreen() {
  const { color } = useTheme();
  const navigation = useNavigation();
  useNavigationOptions(navigation, HEADER);
  // Set on mount and not on the button press, so a user who leaves without creating anything
  // counts as having seen the screen too.
  useEffect(() => subAccountStoreActions().setWasLandingScreenShown(true), []);

  // `replace` puts the creation screen in this one's place, so going back from there doesn't
  // return here.
  return (
    <Screen testID="SubAccountLanding">
      <Screen.Content contentContainerStyle={styles.content}>
        <View style={styles.top}>
          <SvgSubAccounts
            accentColor={color.accentWhite}
            height={180}
            mainColor={color.accentBlue}
            tertiaryColor={color.accentBlueA20}
            width={172}
          />
          <Text.Heading>{t('screen.subacc.lending.title.subAccount')}</Text.Heading>
          <Text style={styles.centred}>{t('screen.subacc.lending.desc')}</Text>
        </View>
        {Object.entries(STEPS).map(([name, Drawing]) => (
          <SubAccountStep
            description={t(`screen.subacc.lending.step.${name}.desc`)}
            Icon={Drawing}
            key={name}
            title={t(`screen.subacc.lending.step.${name}.title`)}
          />
        ))}
      </Screen.Content>
      <Screen.ButtonContainer>
        <ButtonSimple
          onPress={() => navigation.replace('SubAccountCreate')}
          testID="SubAccountCreateOpen"
          text={t('screen.subacc.create.button')}
        />
      </Screen.ButtonContainer>
    </Screen>
  );
}

/**
 * `flex: 1` on the texts gives them the width left beside the icon, so long descriptions wrap.
 */
const styles = Styles.create({
  centred: { textAlign: 'center' },
  content: { gap: SPACE.xl },
  step: { flexDirection: 'row', gap: SPACE.l },
  stepTexts: { flex: 1, gap: SPACE.xs },
  top: { alignItems: 'center', gap: SPACE.m },
});
