/*
 * Draws the same three steps with the various stepper and roadmap components so that they can be
 * compared on one page. `STEPS` feeds all of them, with small changes where a component should
 * show missing fields or dates. The last block builds a roadmap by hand from cells, badges and
 * contents.
 */
import { ScrollView } from 'react-native';
import {
  RoadmapProduct,
  RoadmapProductLine,
  StepperCounter,
  StepperCounterLine,
  StepperInfo,
  StepperStatic,
} from '#/shared/designSystem';
import { RoadmapLandingContent } from '#/shared/designSystem/components/roadmap/RoadmapContent';
import { RoadmapLandingBadge } from '#/shared/designSystem/components/roadmap/RoadmapLandingBadge';
import { StepperCell } from '#/shared/designSystem/components/stepper/StepperList';

/**
 * One finished step is followed by two open ones. The second text is long on purpose in length, so
 * it wraps and stretches the line between the steps. Titles serve as keys and must be unique.
 */
const STEPS = [
  { title: 'Choose an offer', text: 'Compare prices and payment methods.', isDone: true },
  {
    title: 'Pay the seller',
    text: 'Send the money from your own bank account, and keep the receipt until the coins arrive.',
    isDone: false,
  },
  { title: 'Receive the coins', text: 'They are released to your main balance.', isDone: false },
];
/**
 * Matched to `STEPS` by index, so both lists need the same order and length.
 */
const DATES = ['1 Dec 2026', '1 Jan 2027', 'After that'];

export default function Sheet() {
  // The first line gets a fourth step with no title or text, and the second `StepperInfo` gets
  // steps with text alone. In the hand-built roadmap the flags come from the index: 0 is done, 1
  // is neither done nor future, and 2 is future and last. A fourth entry in `STEPS` would need
  // these comparisons changed.
  return (
    <ScrollView contentContainerStyle={{ padding: 16, gap: 32 }}>
      <StepperCounterLine horizontal steps={[...STEPS, { isDone: false }]} />
      <StepperCounter steps={STEPS} />
      <StepperInfo steps={STEPS} />
      <StepperInfo color="accentGreen" steps={STEPS.map(({ text }) => ({ text }))} />
      <StepperStatic steps={STEPS} />
      <RoadmapProductLine horizontal steps={STEPS} />
      <RoadmapProduct steps={STEPS.map((step, index) => ({ ...step, dateText: DATES[index] }))} />
      {STEPS.map(({ title, text }, index) => (
        <StepperCell key={title}>
          <RoadmapLandingBadge
            isDone={index === 0}
            isFuture={index === 2}
            isLast={index === 2}
            styleLine={{ width: 1 }}
          />
          <RoadmapLandingContent
            date={DATES[index] ?? ''}
            isLast={index === 2}
            text={text}
            title={title}
          />
        </StepperCell>
      ))}
    </ScrollView>
  );
}
