/*
 * Checks how typed text is cleaned and which single issue is named for a text.
 */
import {
  transactionDescriptionIssue,
  transactionDescriptionSanitize,
} from './transactionDescription';

test.each([
  ['  for   rent', 'for rent'],
  ['for\t\n\u00a0\ufeffrent ', 'for rent '],
  ['cafe\u0301', 'café'],
])('%j is cleaned to %j', (typed, cleaned) => {
  expect(transactionDescriptionSanitize(typed)).toBe(cleaned);
});

// Two rows stand on either side of the minimum of 24: the text ending in "Ma" has 23 characters
// once trimmed, the one ending in "May" exactly 24.
test.each([
  [undefined, 'required'],
  ['   ', 'required'],
  ['ab1', 'lettersAndSpacesOnly'],
  ['Rent for the flat in mid-May', 'lettersAndSpacesOnly'],
  ['Оренда квартири за травень', 'lettersAndSpacesOnly'],
  [' Rent for the flat in Ma ', 'minLength'],
  ['Rent for the flat in May', undefined],
  ['Déjeuner à Genève señor Straße', undefined],
])('the issue of %j is %s', (text, issue) => {
  expect(transactionDescriptionIssue(text)).toBe(issue);
});
