/*
 * Sets the words of a roadmap step beside its badge: a date, a title and an optional text. Both
 * exported forms draw the same Content and differ in the date they hand it, plain small text or a
 * coloured pill.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Styles } from '../../core/style/Styles';
import { useStyles } from '../../core/style/useStyles';
import { Text } from '../text/Text';

type ContentProps = { title: string; text?: string; isLast: boolean };

type RoadmapProductContentProps = ContentProps & { dateText?: string };

type RoadmapLandingContentProps = ContentProps & { date: string };

const sheet = Styles.create(({ theme }) => ({
  content: { flex: 1, gap: 4 },
  notLast: { paddingBottom: 16 },
  title: { flexGrow: 1, marginBottom: 4 },
  text: { flexGrow: 1 },
  date: {
    alignSelf: 'flex-start',
    backgroundColor: theme.color.accentLime,
    borderRadius: 12,
    paddingHorizontal: 8,
    paddingVertical: 2,
  },
}));

/**
 * Every step but the last has padding below it, which keeps the steps apart without a gap after
 * the list. An empty text is left out like an absent one.
 */
function Content({ title, text, isLast, date }: ContentProps & { date: ReactNode }) {
  const styles = useStyles(sheet);
  return (
    <View style={[styles.content, !isLast && styles.notLast]}>
      {date}
      <Text style={styles.title} variant="h4">
        {title}
      </Text>
      {text ? <Text style={styles.text}>{text}</Text> : null}
    </View>
  );
}

/**
 * An absent or empty date leaves no line above the title.
 */
export function RoadmapProductContent({ dateText, ...props }: RoadmapProductContentProps) {
  return <Content {...props} date={dateText ? <Text variant="body-xs">{dateText}</Text> : null} />;
}

export function RoadmapLandingContent({ date, ...props }: RoadmapLandingContentProps) {
  const styles = useStyles(sheet);
  const pill = (
    <View style={styles.date}>
      <Text color="accentBlack">{date}</Text>
    </View>
  );
  return <Content {...props} date={pill} />;
}
