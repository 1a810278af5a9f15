/*
 * Explains in a modal how to pay in, with one content for fiat currencies and another for the
 * rest. The modal looks up the currency by its ticker and chooses between them: fiat gets four
 * steps and links to articles, crypto gets two steps that depend on the selected tab. The texts of
 * the steps are found by keys put together from the step's name and, for crypto, the tab's value.
 */
import ExternalLink from 'lucide-react-native/icons/external-link';
import { useState } from 'react';
import { View } from 'react-native';
import { browserOpen } from '#/platform/browserOpen';
import { useCurrencyMeta } from '#/shared/currency/core/useCurrencyMeta';
import {
  Icon,
  Modal,
  type ModalProps,
  Pressable,
  SPACE,
  StepperInfo,
  Styles,
  TabsSimple,
  Text,
  TOUCH_AREA_MIN,
} from '#/shared/designSystem';
import { envBlogUrl } from '#/shared/env/utils/envRegion';
import { t } from '#/shared/localization/t';
import type { EnumValue } from '#/shared/other/core/EnumValue';

/**
 * The values are parts of localization keys, as in `deposit.info.byCard.step.first.title`, and the
 * tabs appear in the order written here. A new one needs its step texts and a name under
 * `deposit.info.tabs`.
 */
const DepositInfoCryptoTab = { ByNetwork: 'byNetwork', ByCard: 'byCard' } as const;
type DepositInfoCryptoTab = EnumValue<typeof DepositInfoCryptoTab>;

/**
 * Each entry holds a test ID, the end of the title's key and the path for `envBlogUrl`. The middle
 * one is also the React key, so it has to be unique.
 */
const ARTICLES = [
  ['AddressMethod', 'addressMethod', '/how-to-make-a-deposit-with-the-use-of-the-address-method'],
  ['BankCard', 'bankCard', '/how-to-buy-cryptocurrency-with-the-use-of-a-bank-card'],
  ['NationalCurrency', 'nationalCurrency', '/how-do-deposit-state-currency-uah-usd-eur'],
] as const;

/**
 * The title may shrink, so a long one wraps beside the icon instead of running past the edge.
 */
function DepositInfoFiatLink({ testID, title, url }: Record<'testID' | 'title' | 'url', string>) {
  return (
    <Pressable
      accessibilityRole="link"
      onPress={() => browserOpen(url)}
      style={styles.link}
      testID={testID}
    >
      <Icon color="link" Icon={ExternalLink} size={16} />
      <Text color="link" style={{ flexShrink: 1 }} variant="body-s">
        {title}
      </Text>
    </Pressable>
  );
}

function DepositInfoContentFiat() {
  const steps = ['first', 'second', 'third', 'fourth'].map((step) => ({
    text: t(`deposit.info.fiat.step.${step}`),
  }));
  return (
    <>
      <Modal.Title>{t('deposit.info.fiat.title')}</Modal.Title>
      <StepperInfo steps={steps} style={styles.steps} />
      <View>
        {ARTICLES.map(([testID, key, path]) => (
          <DepositInfoFiatLink
            key={key}
            testID={testID}
            title={t(`deposit.info.fiat.link.${key}`)}
            url={envBlogUrl(path)}
          />
        ))}
      </View>
    </>
  );
}

function DepositInfoContentCrypto() {
  // The steps are built from `tab` on each render, so `setTab` alone is enough to change their
  // texts.
  const [tab, setTab] = useState<DepositInfoCryptoTab>(DepositInfoCryptoTab.ByNetwork);
  const steps = ['first', 'second'].map((step) => ({
    title: t(`deposit.info.${tab}.step.${step}.title`),
    text: t(`deposit.info.${tab}.step.${step}.description`),
  }));
  return (
    <>
      <Modal.Title>{t('deposit.info.title')}</Modal.Title>
      <TabsSimple
        onValueChange={setTab}
        selectedValue={tab}
        size="s"
        style={{ marginTop: SPACE.s }}
        titleOf={(value) => t(`deposit.info.tabs.${value}`)}
        values={Object.values(DepositInfoCryptoTab)}
      />
      <StepperInfo color="accentGreen" steps={steps} style={styles.steps} />
    </>
  );
}

/** How to pay in; the payload is the ticker. It resolves however it is closed. */
export function DepositInfoModal({ onResolve, payload: ticker }: ModalProps<string>) {
  // Undefined until the currency's data is there, and anything falsy selects the crypto content.
  const isFiat = useCurrencyMeta(ticker).data?.isFiat;
  return (
    <Modal onClose={onResolve} testID="DepositInfoModal">
      <Modal.Content>
        {isFiat ? <DepositInfoContentFiat /> : <DepositInfoContentCrypto />}
      </Modal.Content>
    </Modal>
  );
}

/**
 * `minHeight` keeps even a link of one line tall enough to be touched.
 */
const styles = Styles.create({
  steps: { marginVertical: SPACE.l },
  link: { alignItems: 'center', flexDirection: 'row', gap: SPACE.s, minHeight: TOUCH_AREA_MIN },
});
