/*
 * Holds the two unpaid documents of a demo account and works out an account's card-file marks from
 * such documents. The document dates are counted from the day when the module loads, so the
 * documents have the same age after each start. markCardFile reads nothing but its argument, so it
 * works for another list just as well.
 */
import dayjs from 'dayjs';

import type { CardIndexDocumentDto } from 'corvane/products/core/models/card-index-document.model';
import type { AccountDto } from 'corvane/products/core/models/product.dto';

const ago = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD');

/** The unpaid documents in the card file of the demo's second account. */
export const cardFileDocuments: CardIndexDocumentDto[] = [
  {
    id: 1,
    cardIndexType: 2,
    docNumber: '417',
    docDate: ago(12),
    currCodeIso: 'RUB',
    amount: '18450.00',
    unpaidAmount: '18450.00',
    description: 'Взыскание по решению о взыскании налога № 2081',
    corrFullname: 'Казначейство России (ФНС России)',
    corrInn: '7727406020',
    corrKpp: '770801001',
    corrAccNumber: '03100643000000018500',
    corrBankBik: '017003983',
    corrBankName: 'Отделение Тула Банка России',
    corrBankCorrAccount: '40102810445370000059',
    paymentUrgent: 3,
    statusCaption: 'Ожидает оплаты',
  },
  {
    id: 2,
    cardIndexType: 1,
    docNumber: '93',
    docDate: ago(3),
    currCodeIso: 'RUB',
    amount: '5200.00',
    unpaidAmount: '5200.00',
    description: 'Платёжное требование за услуги связи',
    corrFullname: 'ООО «Связь и сеть»',
    corrInn: '7710140679',
    corrAccNumber: '40702810500000004321',
    corrBankBik: '044525638',
    paymentUrgent: 5,
    acceptDate: dayjs().add(2, 'day').format('YYYY-MM-DD'),
    statusCaption: 'Ожидает акцепта',
  },
];

/** The marks and sums of an account, calculated from its card file. */
export function markCardFile(documents: CardIndexDocumentDto[]): Pick<AccountDto, 'card1' | 'card2' | 'cardAmount1' | 'cardAmount2'> {
  // The amounts are strings and must become numbers before they are added. With the documents
  // above, type 1 gives 5200 and type 2 gives 18450; a type without documents gives 0.
  const sumOf = (type: number) =>
    documents.filter(({ cardIndexType }) => cardIndexType === type).reduce((sum, { unpaidAmount }) => sum + Number(unpaidAmount), 0);
  const [first, second] = [sumOf(1), sumOf(2)];
  // A mark needs a sum above zero, so fully paid documents don't set it. The sums become strings
  // with two decimals again: 5200 turns into '5200.00', and an empty list gives false and '0.00'.
  return { card1: first > 0, card2: second > 0, cardAmount1: first.toFixed(2), cardAmount2: second.toFixed(2) };
}
