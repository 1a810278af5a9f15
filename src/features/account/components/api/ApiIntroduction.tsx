/*
 * Provides the introduction pages for API keys, Fireblocks and webhooks, and the header buttons
 * that open them. A page takes its test ID from the route name and its mode from the route's
 * `params.type`. With 'create' it offers a button for a first item; the header buttons pass
 * 'info', which shows the same page without that button.
 */
import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import {
  ButtonInfo,
  ButtonPlainPrimary,
  ButtonSimple,
  Icon,
  type IconDrawing,
  IconFramed,
  Screen,
  SPACE,
  Styles,
  Text,
} from '#/shared/designSystem';
import { PageHeading } from '#/shared/designSystem/components/text/PageHeading';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { useRoute } from '#/shared/navigation/core/useRoute';

/**
 * These routes share the `type` parameter, which is why one component can read it for all of them.
 */
type IntroductionRoute = 'ApiKeysLanding' | 'FireblocksLanding' | 'Webhook';

type InfoWebhookViewProps = {
  Icon: IconDrawing;
  title: string;
  desc: string;
  style?: StyleProp<ViewStyle>;
};

/** One point of an introduction. */
export function InfoWebhookView({ Icon: Drawing, title, desc, style }: InfoWebhookViewProps) {
  // The `Icon` prop is renamed to `Drawing` because the design system's `Icon` wraps it here.
  return (
    <View style={[styles.point, style]}>
      <Icon color="iconSecondary" Icon={Drawing} />
      <View style={styles.pointTexts}>
        <Text color="textHead" variant="body-l">
          {title}
        </Text>
        <Text>{desc}</Text>
      </View>
    </View>
  );
}

type ApiIntroductionProps = {
  Icon: IconDrawing;
  title: string;
  description: string;
  /** The button that makes a first item, unless the route only asks for information. */
  create: { text: string; loading?: boolean; onPress: () => unknown };
  /** The points. */
  children: ReactNode;
};

/** Explains one kind of key. */
export function ApiIntroduction({ Icon, children, create, ...texts }: ApiIntroductionProps) {
  const { name, params } = useRoute<IntroductionRoute>();
  // `texts` holds what is left of the props, the title and description, and goes to the heading as
  // a whole.
  return (
    <Screen testID={name}>
      <Screen.Content>
        <IconFramed color="accentBlue" Icon={Icon} size={40} style={styles.picture} />
        <PageHeading {...texts} />
        <View style={styles.points}>{children}</View>
      </Screen.Content>
      {params.type === 'create' && (
        <Screen.ButtonContainer>
          <ButtonSimple testID="Create" {...create} />
        </Screen.ButtonContainer>
      )}
    </Screen>
  );
}

function InfoButton({ route }: { route: IntroductionRoute }) {
  // Needs a hook, so the headers below return this component as an element instead of navigating
  // by themselves.
  const navigation = useNavigation();
  return (
    <ButtonInfo
      Button={ButtonPlainPrimary}
      onPress={() => navigation.navigate(route, { type: 'info' })}
      testID="Info"
    />
  );
}

/** Headers whose button opens an introduction. */
export const API_KEY_INFO_HEADER = { headerRight: () => <InfoButton route="ApiKeysLanding" /> };
export const WEBHOOK_INFO_HEADER = { headerRight: () => <InfoButton route="Webhook" /> };
export const FIREBLOCKS_INFO_HEADER = {
  headerRight: () => <InfoButton route="FireblocksLanding" />,
};

/**
 * `flex: 1` on the texts keeps them in the width beside the icon, so long descriptions wrap.
 */
const styles = Styles.create({
  picture: { marginBottom: SPACE.l },
  point: { flexDirection: 'row', gap: SPACE.l },
  points: { gap: SPACE.xl, paddingTop: SPACE.l },
  pointTexts: { flex: 1, gap: SPACE.xs },
});
