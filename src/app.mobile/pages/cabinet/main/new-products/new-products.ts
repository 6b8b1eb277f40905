/*
 * Holds the fixed list of products a company can open, each with a title, an icon and a target
 * address. The entries have the shape that `NewProductModalComponent` draws as buttons.
 */
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { pageAddresses } from '../../page-addresses';

export interface NewProduct {
  title: string;
  image: Icons;
  /**
   * Passed to `navigateByUrl` unchanged, so it must be a complete address.
   */
  routeParams: string;
}

/** The products that a company can open. */
export const newProducts: NewProduct[] = [
  { title: 'Счёт', image: Icons.rub, routeParams: pageAddresses.newAccount },
  { title: 'Корпоративная карта', image: Icons.cards, routeParams: pageAddresses.newCard },
  { title: 'Депозит', image: Icons.cash, routeParams: pageAddresses.newDeposit },
  { title: 'Кредит', image: Icons.credit, routeParams: pageAddresses.newCredit },
  { title: 'Зарплатный проект', image: Icons.salary, routeParams: pageAddresses.salaryProject },
];
