/*
 * Explains credit lines in a fixed list of points, each with an icon, a title and a text. The list
 * comes from one table, whose keys also build the translation keys, so no data is loaded.
 */
import Gauge from 'lucide-react-native/icons/gauge';
import Landmark from 'lucide-react-native/icons/landmark';
import Percent from 'lucide-react-native/icons/percent';
import TriangleAlert from 'lucide-react-native/icons/triangle-alert';
import { View } from 'react-native';
import { IconFramed, Screen, SPACE, Styles, Text } from '#/shared/designSystem';
import { t } from '#/shared/localization/t';

/**
 * The order of the keys is the order on the screen. The key `ltv` reads
 * screen.institutionalLoanInfo.ltv.title and .text, so a new point needs an icon here and both
 * texts.
 */
const POINTS = { line: Landmark, ltv: Gauge, levels: TriangleAlert, funding: Percent };

export function InstitutionalLoanInfoScreen() {
  return (
    <Screen testID="InstitutionalLoanInfo">
      <Screen.Content contentContainerStyle={{ gap: SPACE.xl, paddingTop: SPACE.l }}>
        {Object.entries(POINTS).map(([point, Drawing]) => (
          <View key={point} style={styles.point}>
            <IconFramed color="accentBlue" Icon={Drawing} />
            <View style={styles.texts}>
              <Text variant="h4">{t(`screen.institutionalLoanInfo.${point}.title`)}</Text>
              <Text>{t(`screen.institutionalLoanInfo.${point}.text`)}</Text>
            </View>
          </View>
        ))}
      </Screen.Content>
    </Screen>
  );
}

/**
 * `flex: 1` keeps the texts to the width left beside the icon, so that long ones wrap.
 */
const styles = Styles.create({
  point: { flexDirection: 'row', gap: SPACE.l },
  texts: { flex: 1, gap: SPACE.xs },
});
