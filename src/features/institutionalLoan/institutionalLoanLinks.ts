/*
 * Gives the InstitutionalLoan route its link path; the info screen has none here.
 */
import { linkPathsMake } from '#/shared/navigation/links/LinkPaths';

export const institutionalLoanLinks = linkPathsMake({ InstitutionalLoan: 'institutional-loan' });
