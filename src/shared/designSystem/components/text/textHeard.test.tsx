/*
 * Checks the accessible name a button gets from parts that look different from what they mean.
 * `getByRole` throws when no button has exactly that name.
 */
import { render, screen } from '@testing-library/react';
import type { ReactNode } from 'react';
import { DurationClock } from '#/shared/time/DurationClock';
import { Pressable } from '../pressable/Pressable';
import { ProgressBar } from '../progressBar/ProgressBar';
import { Text } from './Text';
import { TextFormer } from './TextFormer';

const clock = (seconds: number) => (
  <Text>
    <DurationClock duration={seconds * 1000} isAlone />
  </Text>
);

// Names round down: 0.015 is told as 1%, and 799 seconds, which are 13 minutes and 19 seconds, as
// 13 minutes.
test.each<[string, ReactNode, string]>([
  ['a bar', <ProgressBar key="" progress={0.015} />, '1%'],
  ['a former rate', <TextFormer key="">7%</TextFormer>, 'instead of 7%'],
  ['a clock that runs down', clock(799), '13 minutes left'],
  ['its last minute', clock(19), '19 seconds left'],
])('within a button, %s is heard as what it means', (_, part, name) => {
  render(<Pressable accessibilityRole="button">{part}</Pressable>);
  expect(screen.getByRole('button', { name })).toBeTruthy();
});
