/*
 * Lists the levels as cards in the order the gate delivers them, lowest first, each with its
 * picture, number and conditions. The whole list goes along with each level to the rows, because
 * the threshold of level 0 is read from level 1.
 */
import { View } from 'react-native';
import { BadgeSimple, BadgeSuccess, Card, Screen, SPACE, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';
import { VipProgramLevelRows } from '../components/VipProgramConditions';
import { VipProgramGate } from '../components/VipProgramGate';
import { VipProgramLevelSquareIcon } from '../components/VipProgramLevelSquareIcon';

export function VipProgramLevelsScreen() {
  // The badge depends on `info` as well as on the level. A guest has `currentLevel` 0 too, and
  // without that check would see level 0 marked as their own.
  return (
    <VipProgramGate>
      {({ currentLevel, info, levels, metrics }) => (
        <Screen testID="VipProgramLevels">
          <Screen.Content contentContainerStyle={{ gap: SPACE.m }}>
            <Text.Heading variant="h1">{t('vipProgram.allLevels')}</Text.Heading>
            {levels.map((level) => (
              <Card key={level.tier}>
                <View style={{ alignItems: 'center', flexDirection: 'row', gap: SPACE.s }}>
                  <VipProgramLevelSquareIcon level={level.tier} />
                  <Text style={{ flex: 1 }} variant="h4">
                    {t('vipProgram.level', { level: level.tier })}
                  </Text>
                  {info && level.tier === currentLevel && (
                    <BadgeSimple Badge={BadgeSuccess} text={t('vipProgram.levelRow.label')} />
                  )}
                </View>
                <VipProgramLevelRows level={level} levels={levels} metrics={metrics} />
              </Card>
            ))}
          </Screen.Content>
        </Screen>
      )}
    </VipProgramGate>
  );
}
