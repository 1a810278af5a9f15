/*
 * Shows one level of the owning or the holding ladder as a card, with buttons that step to the
 * level below or above. The row on show is worked out anew on each render from the user's own
 * level and the last step taken, and the fields of that row decide which benefit rows are drawn. A
 * link at the bottom leads to the screen for the chosen ladder.
 */
import Minus from 'lucide-react-native/icons/minus';
import Plus from 'lucide-react-native/icons/plus';
import { useState } from 'react';
import { View } from 'react-native';
import {
  ButtonPlainLink,
  ButtonSimple,
  IconCheck,
  IconCloseRed,
  SPACE,
  Styles,
  Text,
  VTable,
} from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { useNavigation } from '#/shared/navigation/core/useNavigation';
import { featureIsVisible } from '#/shared/other/features/featureStatus';
import { useAppFeatures } from '#/shared/other/features/useAppFeatures';
import type { KxtBenefits } from '../../core/api/kxtToken';
import { kxtFormat } from '../../utils/kxtFormat';
import { HoldingRows, OwningRows } from './levelCards';
import { MinusPlusButton } from './MinusPlusButton';

/**
 * For a benefit that is either granted or not, so an icon takes the place of a figure.
 */
function BenefitsOrIconRow({ enable, title }: { enable: boolean; title: string }) {
  return (
    <VTable.Row>
      <VTable.Label>{title}</VTable.Label>
      {enable ? <IconCheck size={20} /> : <IconCloseRed size={20} />}
    </VTable.Row>
  );
}

type SectionProps = {
  ladder: keyof KxtBenefits;
  levels: KxtBenefits;
  /** The user's own, where the card starts. */
  ownLevel?: number;
};

/** Steps through the levels of one ladder. */
export function BenefitsForOwningOrHoldingSection({ ladder, levels, ownLevel }: SectionProps) {
  const navigation = useNavigation();
  const features = useAppFeatures();
  // Stays undefined until a button is pressed, so the card follows the user's own level even if
  // that becomes known after the first render. From the first press on, the choice wins.
  const [chosen, setChosen] = useState<number>();
  const rows = levels[ladder];
  // Gives -1 when the own level is unknown or isn't in this ladder. No shown index can equal that,
  // so the title then never calls a level the user's own.
  const ownIndex = rows.findIndex(({ level }) => level === ownLevel);
  // Keeps the index inside the list: -1 becomes 0, and a choice of 7 becomes 4 if only five rows
  // are left. For an empty list it gives 0, where there is no row, and nothing is rendered.
  const index = Math.max(0, Math.min(chosen ?? ownIndex, rows.length - 1));
  const row = rows[index];
  if (!row) return null;

  // The body is chosen by whether the row has a taker fee discount, not by the ladder's name,
  // which also narrows the row's type for the component that gets it. The launchpad line belongs
  // to holding alone, and level 0 gets the cross there.
  return (
    <VTable color="bgLayer1" testID={`Boost/levels-${ladder}`}>
      <VTable.Row style={styles.header}>
        <MinusPlusButton
          accessibilityLabel={t('kxt.boost.levels.previous')}
          disabled={index === 0}
          Icon={Minus}
          onPress={() => setChosen(index - 1)}
        />
        <View style={styles.level}>
          <Text style={styles.centred} variant="h4">
            {t(index === ownIndex ? 'kxt.boost.levels.own' : 'kxt.boost.levels.level', row)}
          </Text>
          <Text variant="body-s">
            {t('kxt.boost.levels.from', { amount: kxtFormat(row.equivalent) })}
          </Text>
        </View>
        <MinusPlusButton
          accessibilityLabel={t('kxt.boost.levels.next')}
          disabled={index === rows.length - 1}
          Icon={Plus}
          onPress={() => setChosen(index + 1)}
        />
      </VTable.Row>
      {'takerFeeDiscount' in row ? (
        <OwningRows data={row} />
      ) : (
        <>
          <HoldingRows data={row} />
          {featureIsVisible(features.launchpad) && (
            <BenefitsOrIconRow
              enable={row.level > 0}
              title={t('kxt.boost.benefit.launchpad.title')}
            />
          )}
        </>
      )}
      <ButtonSimple
        Button={ButtonPlainLink}
        onPress={() =>
          navigation.navigate(ladder === 'owning' ? 'TokenOwningBenefits' : 'TokenHoldingBenefits')
        }
        style={styles.all}
        testID={`Boost/allLevels-${ladder}`}
        text={t('kxt.boost.levels.all')}
      />
    </VTable>
  );
}

const styles = Styles.create({
  header: { paddingVertical: SPACE.m },
  level: { alignItems: 'center', flex: 1 },
  centred: { textAlign: 'center' },
  all: { alignSelf: 'center', marginVertical: SPACE.m },
});
