/*
 * Lays out the buttons of the design system for looking at and pressing: sizes first, then a row
 * for each member of a table, then single cases such as a loader, a label that does not fit and
 * buttons with an icon alone. The rows and the loader example share one handler, whose promise
 * settles after two seconds. Nothing is kept in state here, so what changes after a press comes
 * from the buttons themselves.
 */
import ArrowRight from 'lucide-react-native/icons/arrow-right';
import Plus from 'lucide-react-native/icons/plus';
import Settings from 'lucide-react-native/icons/settings';
import { ScrollView, View } from 'react-native';
import {
  ButtonBuy,
  ButtonDelete,
  ButtonDeletePlain,
  ButtonDeleteSecondary,
  ButtonDeleteTransparent,
  ButtonIcon,
  type ButtonMember,
  ButtonPlain,
  ButtonPlainLink,
  ButtonPlainSecondary,
  ButtonPrimary,
  ButtonPrimaryMarketing,
  ButtonSecondary,
  ButtonSecondaryFilled,
  ButtonSell,
  ButtonSized,
  Text,
  useTheme,
} from '#/shared/designSystem';

/**
 * Object.entries turns the shorthand names into pairs in the order written. The name serves as key
 * and testID, and without its first 'Button' as the label: ButtonDeletePlain reads DeletePlain.
 */
const MEMBERS: [string, ButtonMember][] = Object.entries({
  ButtonPrimary,
  ButtonBuy,
  ButtonSell,
  ButtonDelete,
  ButtonPrimaryMarketing,
  ButtonPlain,
  ButtonPlainSecondary,
  ButtonPlainLink,
  ButtonDeletePlain,
  ButtonSecondary,
  ButtonDeleteSecondary,
  ButtonDeleteTransparent,
  ButtonSecondaryFilled,
});
/**
 * Tried on ButtonPrimary only; the rows of members pass no size and so show each at its default.
 */
const SIZES = ['l', 'm', 's', 'xs'] as const;
/** Long enough to see the loader. */
const loading = () => new Promise((resolve) => setTimeout(resolve, 2000));

export default function Sheet() {
  // Needed for ButtonSized alone, which gets its background, corners and side padding by hand in
  // this sheet.
  const { color } = useTheme();
  return (
    <ScrollView contentContainerStyle={{ padding: 16, gap: 12 }}>
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 }}>
        {SIZES.map((size) => (
          <ButtonPrimary key={size} size={size}>
            <ButtonPrimary.Icon Icon={Plus} />
            <ButtonPrimary.Text>Size {size}</ButtonPrimary.Text>
          </ButtonPrimary>
        ))}
      </View>
      {MEMBERS.map(([name, Button]) => (
        <View key={name} style={{ flexDirection: 'row', alignItems: 'center', gap: 8 }}>
          <Button onPress={loading} testID={name}>
            <Button.Text>{name.replace('Button', '')}</Button.Text>
            <Button.Icon Icon={ArrowRight} />
          </Button>
          <Button disabled>
            <Button.Icon Icon={Plus} />
            <Button.Text>Disabled</Button.Text>
          </Button>
        </View>
      ))}
      <ButtonPrimary autoLoading onPress={loading} size="l" testID="loading">
        <ButtonPrimary.Text>Press to load</ButtonPrimary.Text>
      </ButtonPrimary>
      <View style={{ width: 200 }}>
        <ButtonSecondary size="l">
          <ButtonSecondary.Text numberOfLines={1}>
            A label that is far too long for it
          </ButtonSecondary.Text>
        </ButtonSecondary>
      </View>
      <View style={{ flexDirection: 'row', gap: 16, alignItems: 'center' }}>
        <ButtonIcon accessibilityLabel="Settings" Icon={Settings} />
        <ButtonIcon
          accessibilityLabel="Settings"
          Button={ButtonPlainSecondary}
          Icon={Settings}
          size="xs"
        />
        <ButtonIcon
          accessibilityLabel="Settings"
          Button={ButtonSecondary}
          Icon={Settings}
          size="s"
        />
        <ButtonSized
          size="s"
          style={{ backgroundColor: color.bgLayer2, borderRadius: 6, paddingHorizontal: 8 }}
        >
          <ButtonSized.Text>Cross 10×</ButtonSized.Text>
        </ButtonSized>
      </View>
      <Text>End</Text>
    </ScrollView>
  );
}
