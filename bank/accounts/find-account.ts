import type { AccountDto } from 'corvane/products/core/models/product.dto';
import { productBook } from '../features/products';
import type { Bank } from '../frame/bank';
import { refuse } from '../frame/feature';
import type { Company } from '../frame/people';
import type { Entry } from '../products/books';

/** The company's account that a document names, by its id or, where the document has that, by its number. */
export function findAccount(bank: Bank, company: Company, wanted: unknown, by: 'id' | 'number' = 'id'): Entry<AccountDto> {
  const found = productBook(bank, company).accounts.find((account) => account[by] === String(wanted));
  return found ?? refuse(403, 4031, 'Это не ваш счёт');
}
