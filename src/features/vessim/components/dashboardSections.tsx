/*
 * Draws the address list and the tokens and privacy tabs of a Vessim from a record and a changes
 * object that the parent passes in. Nothing is fetched here: presses go to the changes object, and
 * the new state comes back through the props. The one piece of state held here is the selected
 * tab. Because the pending flag belongs to the changes object, a change started in one section
 * also shows in another that was given the same object.
 */
import Award from 'lucide-react-native/icons/award';
import Ellipsis from 'lucide-react-native/icons/ellipsis';
import ExternalLink from 'lucide-react-native/icons/external-link';
import Plus from 'lucide-react-native/icons/plus';
import { useState } from 'react';
import { View } from 'react-native';
import { AddressLine } from '#/features/web3/components/AddressLine';
import {
  ButtonIcon,
  ButtonPlainPrimary,
  ButtonSecondary,
  ButtonSimple,
  Icon,
  IconFramed,
  Pressable,
  ResultSimple,
  SPACE,
  Styles,
  TabsSimple,
  Text,
  Toggle,
} from '#/shared/designSystem';
import { FORMAT_MISSING } from '#/shared/localization/formatNumber';
import { t } from '#/shared/localization/t';
import { linkingOpenExternalUrl } from '#/shared/navigation/links/linkingOpenExternalUrl';
import type { Vessim } from '../core/vessimRecords';
import { VessimCard } from './VessimCard';
import type { useVessimChanges } from './vessimActions';
import { HideHoldInfoButton } from './vessimModals';

/**
 * The type is taken from the hook's return value, so a field added to or removed from
 * useVessimChanges reaches these sections without a second declaration.
 */
type SectionProps = { changes: ReturnType<typeof useVessimChanges>; vessim: Vessim };

const TABS = ['tokens', 'privacy'] as const;

/**
 * The title takes the free width, which pushes the counter to the far end of the row. Without a
 * counter the second text isn't rendered.
 */
function Heading({ counter, title }: { counter?: string; title: string }) {
  return (
    <View style={styles.heading}>
      <Text.Heading style={styles.title} variant="body-s">
        {title}
      </Text.Heading>
      {counter && (
        <Text testID="VessimAddressCount" variant="body-s">
          {counter}
        </Text>
      )}
    </View>
  );
}

/**
 * Without onManage the row has no menu button, which is how the primary address is shown as one
 * that can't be managed. A missing address gives the placeholder text instead of an empty line.
 */
function VessimAddressItem({ address, onManage }: { address?: string; onManage?: () => void }) {
  return (
    <View style={styles.item}>
      <View style={styles.fill}>
        <Text variant="body-s">{t('vessim.dashboard.address.description')}</Text>
        {address ? <AddressLine address={address} /> : <Text>{FORMAT_MISSING}</Text>}
      </View>
      {onManage && (
        <ButtonIcon
          accessibilityLabel={t('vessim.address.title')}
          Button={ButtonPlainPrimary}
          Icon={Ellipsis}
          onPress={onManage}
          testID="VessimAddressManage"
        />
      )}
    </View>
  );
}

/** The primary address, the further ones, and the way to add one while there is room. */
export function VessimAddresses({
  changes,
  maxAddressCount,
  vessim,
}: SectionProps & { maxAddressCount: number | undefined }) {
  // Both null and undefined become an empty list, so the count below and the list condition need
  // no further checks.
  const addresses = vessim.addresses ?? [];
  // The primary address counts towards the limit, hence the one added. Two further addresses with
  // a limit of 5 show as 3/5, and the add button stays until the count reaches 5. With an unknown
  // limit the counter shows the placeholder and the button is still offered. The addresses also
  // serve as React keys, so the list has to be free of duplicates.
  const count = addresses.length + 1;
  return (
    <>
      <View testID="VessimPrimaryAddress">
        <Heading title={t('vessim.dashboard.primary')} />
        <VessimCard>
          <VessimAddressItem address={vessim.address} />
        </VessimCard>
      </View>
      {addresses.length > 0 && (
        <View testID="VessimWalletList">
          <Heading
            counter={`${count}/${maxAddressCount ?? FORMAT_MISSING}`}
            title={t('vessim.dashboard.accounts.list.title')}
          />
          <VessimCard>
            {addresses.map((each) => (
              <VessimAddressItem
                address={each}
                key={each}
                onManage={() => changes.addressManage(each)}
              />
            ))}
          </VessimCard>
        </View>
      )}
      {(maxAddressCount == null || count < maxAddressCount) && (
        <ButtonSimple
          Button={ButtonSecondary}
          disabled={changes.isPending}
          IconLeft={Plus}
          onPress={changes.addressAdd}
          testID="VessimAddressAdd"
          text={t('vessim.dashboard.add')}
        />
      )}
    </>
  );
}

/**
 * The whole row is the link: a press anywhere on it opens the contract's page outside the app, and
 * the trailing icon is decoration without a handler of its own.
 */
function VessimTokenItem({
  description,
  link,
  title,
}: Record<'description' | 'link' | 'title', string>) {
  return (
    <Pressable
      accessibilityRole="link"
      onPress={() => linkingOpenExternalUrl(link)}
      style={styles.item}
    >
      <IconFramed color="accentIndigo" Icon={Award} />
      <View style={styles.fill}>
        <Text color="textHead" font="InterMedium">
          {title}
        </Text>
        <Text variant="body-s">{description}</Text>
      </View>
      <Icon color="iconSecondary" Icon={ExternalLink} size={16} />
    </Pressable>
  );
}

function VessimTokensTab({ tokens }: Pick<Vessim, 'tokens'>) {
  // The optional chaining covers null, undefined and an empty array at once, so each of them shows
  // the empty message rather than a blank card.
  if (!tokens?.length) {
    return (
      <ResultSimple
        text={t('screen.vessim.token.empty.label')}
        title={t('screen.vessim.token.empty.title')}
      />
    );
  }
  // Rows are keyed by tokenId, which must therefore be unique within the list. The name becomes
  // the title and contractUrl the link.
  return (
    <VessimCard>
      {tokens.map(({ contractUrl, description, name, tokenId }) => (
        <VessimTokenItem description={description} key={tokenId} link={contractUrl} title={name} />
      ))}
    </VessimCard>
  );
}

/**
 * The switch prefers the value in the record, then the one set in this session, then off. When the
 * record says nothing and the user has just switched it on, the second value keeps it on. While
 * any change is pending, an address change included, the switch shows as loading.
 */
function VessimPrivacyTab({ changes, vessim }: SectionProps) {
  const title = t('vessim.modal.create.hide.hold.info');
  return (
    <VessimCard>
      <View style={styles.item}>
        <View style={[styles.fill, styles.label]}>
          <Text color="textHead">{title}</Text>
          <HideHoldInfoButton />
        </View>
        <Toggle
          accessibilityLabel={title}
          loading={changes.isPending}
          onValueChange={changes.hideHoldSet}
          size="l"
          testID="VessimHideHold"
          value={vessim.hideHold ?? changes.hideHold ?? false}
        />
      </View>
    </VessimCard>
  );
}

export function VessimTabsComponent(props: SectionProps) {
  // The tab that isn't selected is unmounted, so it can't keep state of its own. The hidden-hold
  // choice survives a switch of tabs because it lives in the changes object.
  const [tab, setTab] = useState<(typeof TABS)[number]>('tokens');
  return (
    <>
      <TabsSimple
        onValueChange={setTab}
        selectedValue={tab}
        style={styles.tabs}
        tabTestID="VessimTab"
        titleOf={(each) => t(`vessim.dashboard.tab.${each}`)}
        values={TABS}
      />
      {tab === 'tokens' ? (
        <VessimTokensTab tokens={props.vessim.tokens} />
      ) : (
        <VessimPrivacyTab {...props} />
      )}
    </>
  );
}

/**
 * These styles use no theme colours, so they are created once as a plain object and need no hook
 * in the components.
 */
const styles = Styles.create({
  heading: { flexDirection: 'row', marginBottom: SPACE.s },
  title: { flex: 1, textTransform: 'uppercase' },
  item: { alignItems: 'center', flexDirection: 'row', gap: SPACE.m, paddingVertical: SPACE.m },
  fill: { flex: 1 },
  label: { alignItems: 'center', flexDirection: 'row', gap: SPACE.xs },
  tabs: { flexGrow: 0, marginTop: SPACE.s },
});
