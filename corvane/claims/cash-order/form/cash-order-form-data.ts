import type { ProductOfficeModel } from 'corvane/atm/product-office.model';
import type { DictionaryBaseModel } from 'corvane/dictionary/dictionary-base.model';
import type { NominalDictionaryModel } from 'corvane/dictionary/nominal-dictionary.model';
import type { RecipientModel } from 'corvane/dictionary/recipient.model';
import type { DocSettings } from 'corvane/document/models/doc-settings';
import type { CashSymbolModel } from 'corvane/products/core/models/cash-symbol.model';
import type { OrganizationInfoModel } from 'corvane/user/models/organization-info.model';

/** The lists and settings for the forms about cash. */
export interface CashOrderFormData {
  organization: OrganizationInfoModel;
  settings: DocSettings;
  officeAvailability: ProductOfficeModel[];
  nominals: NominalDictionaryModel[];
  /** From here on only for claims that name a person. */
  recipients?: RecipientModel[];
  purposes?: CashSymbolModel[];
  countries?: DictionaryBaseModel[];
  requiredClarifications?: string[];
}
