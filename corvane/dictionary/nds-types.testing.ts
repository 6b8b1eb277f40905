/*
 * Builds VAT kinds in which one code serves as both id and unique code. The constants cover VAT
 * within the amount, an individual kind without a rate, and no VAT.
 */
import { DictionaryNdsTypeModel } from './dictionary-nds-type.model';
import { NdsTypesUniqueCodes } from './enums/nds-types-unique-codes.enum';

const { INCLUDE_NDS_IN_AMOUNT_20, INDIVIDUAL_NDS, WITHOUT_NDS } = NdsTypesUniqueCodes;

/**
 * `parseInt` leaves whole percents for the text, so '20' gives "НДС 20%"; `{NDS}` stays in it as a
 * literal placeholder.
 */
export const includeNds = (ndsRate: string, code: NdsTypesUniqueCodes): DictionaryNdsTypeModel =>
  new DictionaryNdsTypeModel({
    id: code,
    uniqueCode: code,
    ndsRate,
    ndsInAmount: true,
    ndsTemplate: `В т.ч. НДС ${parseInt(ndsRate)}% - {NDS}`,
  });
export const includedNds = includeNds('20', INCLUDE_NDS_IN_AMOUNT_20);
export const individualNds = new DictionaryNdsTypeModel({ id: INDIVIDUAL_NDS, uniqueCode: INDIVIDUAL_NDS, ndsTemplate: '' });
export const withoutNds = new DictionaryNdsTypeModel({ id: WITHOUT_NDS, uniqueCode: WITHOUT_NDS, ndsRate: '0', ndsTemplate: 'Без НДС' });
