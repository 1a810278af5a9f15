/*
 * Plays the guided tour over a made-up wallet page. The provider holds the steps, which are the
 * wrapped elements with orders 0, 1 and 2: the balance card, the withdraw button and the History
 * card under the filler rows. The sheet owns the ref to the tour, starts it after mounting, and
 * starts it again from a named step when History is pressed.
 */
import { useEffect } from 'react';
import { ScrollView, View } from 'react-native';
import { ButtonSimple } from '#/shared/designSystem/components/button/ButtonSimple';
import { ButtonPrimary, ButtonSecondary } from '#/shared/designSystem/components/button/buttons';
import { ModalProvider } from '#/shared/designSystem/components/modal/ModalProvider';
import { Text } from '#/shared/designSystem/components/text/Text';
import { TooltipColorScheme } from '#/shared/designSystem/components/tour/TooltipColorScheme';
import { TooltipPressable } from '#/shared/designSystem/components/tour/TooltipPressable';
import { TooltipProvider } from '#/shared/designSystem/components/tour/TooltipProvider';
import { TooltipView } from '#/shared/designSystem/components/tour/TooltipView';
import { useTooltip } from '#/shared/designSystem/components/tour/useTooltip';
import { useTheme } from '#/shared/designSystem/core/style/StyleScope';

/**
 * Read once, when the module loads. The presence of the parameter is what counts, so "?lime" and
 * "?lime=0" both give the lime scheme; without it the provider gets undefined.
 */
const isLime = new URLSearchParams(window.location.search).has('lime');

export default function Sheet() {
  const tour = useTooltip();
  const { color } = useTheme();
  // React attaches refs before it runs effects, so the provider has had its chance to fill the ref
  // by now. During rendering it would still be empty on the first pass.
  useEffect(() => tour.current?.start(), [tour]);
  // Shared by the first step, the rows and the last step. The mask gives step 0 a radius of 16 to
  // match this one, so change both together.
  const card = { backgroundColor: color.bgLayer1, borderRadius: 16, gap: 4, padding: 16 };

  // The History press starts the tour at 'Withdraw', which has to equal the name of the second
  // step.
  return (
    <ModalProvider>
      <TooltipProvider
        colorScheme={isLime ? TooltipColorScheme.Lime : undefined}
        mask={{ customStepsBorderRadius: [{ step: 0, borderRadius: 16 }] }}
        ref={tour}
      >
        <ScrollView contentContainerStyle={{ gap: 16, padding: 16 }}>
          <TooltipView
            name="Your balance"
            order={0}
            style={card}
            text="Everything you own, in the currency that you chose. Tap it to hide the amounts."
          >
            <Text>Total balance</Text>
            <Text variant="h1">$12,480.50</Text>
          </TooltipView>
          <View style={{ flexDirection: 'row', gap: 12 }}>
            <ButtonSimple Button={ButtonPrimary} style={{ flex: 1 }} text="Deposit" />
            <TooltipView
              name="Withdraw"
              order={1}
              style={{ flex: 1 }}
              text="Sends crypto to another wallet or to your bank."
            >
              <ButtonSimple Button={ButtonSecondary} text="Withdraw" />
            </TooltipView>
          </View>
          {Array.from({ length: 8 }, (_, row) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: fixed rows
            <View key={row} style={card}>
              <Text>Row {row + 1}</Text>
            </View>
          ))}
          <TooltipPressable
            name="History"
            onPress={() => tour.current?.start('Withdraw')}
            order={2}
            style={card}
            text="Every payment and every order, with its fee."
          >
            <Text variant="accent-s">History</Text>
          </TooltipPressable>
        </ScrollView>
      </TooltipProvider>
    </ModalProvider>
  );
}
