/*
 * Maps the `aml` link path to the `AmlCheckCreate` screen.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const amlLinks = linkPathsMake({
  AmlCheckCreate: 'aml',
});
