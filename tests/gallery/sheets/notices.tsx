/*
 * Shows the parts that tell a user how things stand: alerts, badges, icons, loaders, skeletons and
 * result pages, all in one scrolling column. Most groups come from a table of components at the
 * top that the sheet maps over, so adding a variant there is enough to show it. Everything is
 * still except the loaders and `Ticking`, which changes its numbers on a timer of its own.
 */
import Info from 'lucide-react-native/icons/info';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import {
  AlertAccent,
  AlertError,
  AlertPlain,
  AlertSimple,
  AlertSuccess,
  AlertWarning,
  BadgeChange,
  BadgeCritical,
  BadgeDefault,
  BadgeInfo,
  BadgeIntensive,
  BadgeLeverage,
  BadgeNeon,
  BadgeNeutral,
  BadgePerp,
  BadgePromo,
  BadgeSimple,
  BadgeSuccess,
  BadgeWarning,
  BaseBone,
  BaseLoader,
  BoneHeading,
  BoneText,
  ButtonPrimary,
  CurrencyIcon,
  Icon,
  IconAlert,
  IconCheck,
  IconCloseRed,
  IconFramed,
  Loader,
  LoaderBull,
  LoaderProgress,
  LoadFailed,
  ResultEmpty,
  ResultError,
  ResultInfo,
  ResultNotFound,
  ResultPending,
  ResultSimple,
  ResultSuccess,
  ResultWarning,
  Skeleton,
  SvgDot,
  SvgKxt,
  SvgNotAuthorized,
  Text,
  TextNumber,
  useTheme,
} from '#/shared/designSystem';
import { sleep } from '#/shared/other/core/sleep';

/**
 * Shorthand entries make each component's name its key, which the sheet uses as the React key.
 */
const ALERTS = { AlertWarning, AlertError, AlertSuccess, AlertAccent, AlertPlain };
/**
 * The label is the key without its first five letters, so "BadgeSuccess" reads "Success". An entry
 * whose name doesn't begin with "Badge" would get a clipped label.
 */
const BADGES = {
  BadgeSuccess,
  BadgeCritical,
  BadgeWarning,
  BadgeInfo,
  BadgeNeutral,
  BadgeIntensive,
  BadgeDefault,
  BadgeLeverage,
  BadgePerp,
  BadgeNeon,
  BadgePromo,
};
/**
 * The order matters: the entry at index 0 gets a button, and the one at index 1 is drawn in size
 * "l". `displayName` is both title and React key, so each component here needs one of its own.
 */
const RESULTS = [
  ResultEmpty,
  ResultError,
  ResultInfo,
  ResultNotFound,
  ResultPending,
  ResultSuccess,
  ResultWarning,
];

/**
 * Keeps its state apart from the sheet, so a tick renders these few numbers again and not the
 * whole page.
 */
function Ticking() {
  const [value, setValue] = useState(12480.5);
  useEffect(() => {
    // The updater form is needed because the effect runs once and would otherwise add to the first
    // value forever. The number goes from 12480.50 to 12493.87 and then 12507.24.
    const timer = setInterval(() => setValue((now) => now + 13.37), 1500);
    // Stops the timer on unmount; without it the ticks would go on after the sheet is gone.
    return () => clearInterval(timer);
  }, []);
  // The percentage is the remainder after dividing by 10: 12480.5 gives "+0.50%" and the next tick
  // "+3.87%". It's never negative, which fits the fixed `change` of 1. The last number is a
  // thousand times larger, "12480500.00" at first, so that eleven characters in a box 96 wide make
  // the text shrink to fit one line.
  return (
    <View style={{ flexDirection: 'row', gap: 12, alignItems: 'center' }}>
      <TextNumber variant="h2">{value.toFixed(2)}</TextNumber>
      <TextNumber>{value.toFixed(2)}</TextNumber>
      <BadgeChange change={1} changeFormatted={`+${(value % 10).toFixed(2)}%`} />
      <View style={{ width: 96, backgroundColor: 'rgba(128, 128, 128, 0.2)' }}>
        <TextNumber adjustsFontSizeToFit numberOfLines={1} variant="h2">
          {(value * 1000).toFixed(2)}
        </TextNumber>
      </View>
    </View>
  );
}

export default function Sheet() {
  const { color } = useTheme();
  // `as const` keeps "row" and "wrap" as literal types. Widened to string, they wouldn't fit the
  // style type of a View.
  const row = { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: 8 } as const;
  // Only badges of size "l" get an icon. The progress values include 0.999 beside 1, to compare
  // almost done with done. `LoaderBull` is given no size, so the box of 120 by 120 around it sets
  // the room it has. Retrying returns a promise of one second, long enough to see the wait. For
  // results after the first, the child is `false`, which React draws as nothing. "End" marks the
  // bottom, so a picture shows whether the whole page was reached.
  return (
    <ScrollView contentContainerStyle={{ padding: 16, gap: 12 }}>
      {Object.entries(ALERTS).map(([name, Alert]) => (
        <AlertSimple
          Alert={Alert}
          Icon={TriangleAlert}
          key={name}
          text="Check the network before you send. Coins sent over another one are lost."
          title="Only send USDT over TRC-20"
        />
      ))}
      <AlertSimple
        Alert={AlertWarning}
        Icon={TriangleAlert}
        text="Confirm your address to withdraw."
        title="Withdrawals are paused"
      >
        <AlertWarning.Button>
          <AlertWarning.Button.Text>Confirm address</AlertWarning.Button.Text>
        </AlertWarning.Button>
      </AlertSimple>
      <AlertPlain>
        <AlertPlain.Text>A single line of text</AlertPlain.Text>
      </AlertPlain>
      {(['s', 'm', 'l'] as const).map((size) => (
        <View key={size} style={row}>
          {Object.entries(BADGES).map(([name, Badge]) => (
            <BadgeSimple
              Badge={Badge}
              IconLeft={size === 'l' ? Info : undefined}
              key={name}
              size={size}
              text={name.slice(5)}
            />
          ))}
          <BadgeChange change={2.4} changeFormatted="+2.40%" size={size} />
          <BadgeChange change={-2.4} changeFormatted="−2.40%" size={size} />
        </View>
      ))}
      <Ticking />
      <View style={row}>
        <IconAlert />
        <IconCheck />
        <IconCloseRed size={32} />
        <IconFramed Icon={Info} />
        <IconFramed color="accentGreen" Icon={Info} size={32} />
        <SvgDot mainColor={color.accentBlue} />
        <SvgKxt height={32} mainColor={color.accentBlack} width={32} />
        <SvgNotAuthorized accentColor={color.iconPrimary} mainColor={color.bgLayer2} />
        <CurrencyIcon size={32} />
        <Icon Icon={Info} color="accentRed" />
      </View>
      <View style={row}>
        <Loader size={16} />
        <Loader />
        <Loader size={32} />
        <Loader size={64} />
        <BaseLoader />
        {[0, 0.25, 0.999, 1].map((progress) => (
          <LoaderProgress key={progress} progress={progress} size={24} />
        ))}
        <View style={{ width: 120, height: 120 }}>
          <LoaderBull />
        </View>
      </View>
      <Skeleton style={{ flexDirection: 'row', gap: 12, alignItems: 'center' }}>
        <BaseBone style={{ width: 40, height: 40, borderRadius: 20 }} />
        <View>
          <BoneHeading style={{ width: 160 }} type="h4" />
          <BoneText size="s" style={{ width: 90 }} />
        </View>
      </Skeleton>
      <LoadFailed onRetry={() => sleep(1000)} title="Your sessions didn’t load" />
      {RESULTS.map((Result, index) => (
        <ResultSimple
          key={Result.displayName}
          Result={Result}
          size={index === 1 ? 'l' : undefined}
          text="When you trade, your orders will be listed here."
          title={Result.displayName}
        >
          {index === 0 && (
            <ButtonPrimary>
              <ButtonPrimary.Text>Start trading</ButtonPrimary.Text>
            </ButtonPrimary>
          )}
        </ResultSimple>
      ))}
      <Text>End</Text>
    </ScrollView>
  );
}
