import type { RefObject } from 'react';
import type { View } from 'react-native';
import type { TooltipAction } from './TooltipAction';
import type { TooltipEvents } from './tooltipEventsMake';

export type TooltipRect = { x: number; y: number; width: number; height: number };

/** A view that a tour explains. */
export type TooltipStep = {
  /** The key of the step and the card's title. */
  name: string;
  /** The place in the tour, ascending; −1 for none. */
  order: number;
  text: string;
  /** The caption of the card's main button. */
  cta?: string;
  /** The view's place in the window, or nothing when the view is gone. */
  measure: () => Promise<TooltipRect | undefined>;
  wrapperRef: RefObject<View | null>;
};

export type TooltipActionRecord = { action: TooltipAction };

/** How the hole around a step is cut; steps are told apart by their order. */
export type TooltipMask = {
  customStepsBorderRadius?: { step: number; borderRadius: number }[];
  stepsWithoutBorder?: number[];
};

/** Starts, ends and tells of a screen's tour. */
export type TooltipHandle = {
  events: TooltipEvents;
  /** Asks for the tour; it begins once the screen is in front and has a step. */
  start: (stepName?: string) => void;
  stop: () => void;
};
