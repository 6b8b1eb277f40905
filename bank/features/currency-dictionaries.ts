/*
 * Fills the pickers of currency forms by registering three lists with the public-service registry.
 * The operation codes are derived from currencyOperations on every request, while the commission
 * and urgency types are constant arrays handed out as they are.
 */
import type { DictionaryItemDto } from 'corvane/dictionary/dictionary-base.model';
import { DictionaryTypes } from 'corvane/dictionary/enums/dictionary-types.enum';
import { currencyOperations } from '../currency/operation-codes';
import { feature } from '../frame/feature';
import { publicService } from './dictionaries';

const commissionTypes: DictionaryItemDto[] = [
  { id: 1, code: 'OUR', caption: 'Все комиссии платит отправитель' },
  { id: 2, code: 'SHA', caption: 'Каждый платит комиссию своего банка' },
  { id: 3, code: 'BEN', caption: 'Все комиссии платит получатель' },
  { id: 4, code: 'OUR_G', caption: 'Отправитель, с гарантией полной суммы' },
];

const urgentTypes: DictionaryItemDto[] = [
  { id: 1, code: '0', caption: 'Обычный' },
  { id: 2, code: '1', caption: 'Срочный' },
];

/** The dictionaries for the forms of currency documents. */
export default feature('currency-dictionaries', ({ bank }) => {
  // The id is the position plus one, so the first operation gets 1 and inserting one in the middle
  // shifts the ids after it.
  publicService(bank, DictionaryTypes.curr_oper_code, (): DictionaryItemDto[] =>
    currencyOperations.map(({ caption, code }, index) => ({ id: index + 1, code, caption, description: caption })),
  );
  publicService(bank, DictionaryTypes.curr_commission_type, () => commissionTypes);
  publicService(bank, DictionaryTypes.curr_urgent_type, () => urgentTypes);
});
