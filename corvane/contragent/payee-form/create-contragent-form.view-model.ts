/*
 * Picks the payee form class for a kind of counterparty, so that callers work with the common base
 * class alone. The classic layout is decided first and takes any kind; otherwise several kinds
 * share a form.
 */
import { DocSettings } from 'corvane/document/models/doc-settings';
import { ContragentTypes } from '../contragent-types.enum';
import { ContragentFlFormViewModel } from './contragent-fl-form.view-model';
import { ContragentFullFormViewModel } from './contragent-full-form.view-model';
import { ContragentNalogFormViewModel } from './contragent-nalog-form.view-model';
import { ContragentRequisitesFormBaseViewModel } from './contragent-requisites-form-base.view-model';
import { ContragentTamozhFormViewModel } from './contragent-tamozh-form.view-model';
import { ContragentUlFormViewModel } from './contragent-ul-form.view-model';

/** Creates the payee form for a kind; with `fullForm` in the classic layout, which is the same for all kinds. Undefined for kinds without a payee to fill in. */
export function createContragentFormViewModel(
  type: ContragentTypes,
  fullForm: boolean,
  docSettings?: DocSettings | null,
): ContragentRequisitesFormBaseViewModel | undefined {
  // As this comes before the switch, the result is undefined only without `fullForm`.
  if (fullForm) return new ContragentFullFormViewModel(type, docSettings);
  switch (type) {
    case ContragentTypes.FL:
      return new ContragentFlFormViewModel();
    case ContragentTypes.IP:
      // No settings are passed on, so this form has no date control, unlike the one for `UL` and
      // `MIXED`.
      return new ContragentUlFormViewModel();
    case ContragentTypes.UL:
    case ContragentTypes.MIXED:
      return new ContragentUlFormViewModel(docSettings);
    case ContragentTypes.NALOG:
    case ContragentTypes.BUDGET:
    case ContragentTypes.GIS_GMP:
      return new ContragentNalogFormViewModel(docSettings);
    case ContragentTypes.NALOG_THIRD_PARTY:
      // The same fields as for the other tax kinds; the flag only marks the form through
      // `IsThirdParty`.
      return new ContragentNalogFormViewModel(docSettings, true);
    case ContragentTypes.TAMOZH:
      return new ContragentTamozhFormViewModel(docSettings);
    default:
      // Callers have to handle this case, as a new kind ends up here until it gets a branch of its
      // own.
      return undefined;
  }
}
