/*
 * Mounts a component with its props in the page's `root` element, calling `pageTranslationFollow`
 * before React renders; without that element it throws before either.
 */
import { type ComponentType, createElement } from 'react';
import { createRoot } from 'react-dom/client';
import { pageTranslationFollow } from './pageTranslation';

/** Draws a component as the whole page. */
export function rootRender<Props extends object>(
  component: ComponentType<Props>,
  props: Props,
): void {
  const element = document.getElementById('root');
  if (!element) throw new Error('The page has no place for the app');
  pageTranslationFollow();
  createRoot(element).render(createElement(component, props));
}
