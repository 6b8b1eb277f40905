import { Icons } from 'corvane/mobile/custom-icon/icons';
import { VisibilityDBOMenuItems } from 'corvane/user/models/visibility-dbo-menu-items';
import { pageAddresses } from '../../page-addresses';

export interface NewProduct {
  title: string;
  image: Icons;
  routeParams: string;
  /** The bank may hide it with this item of the menu. */
  menuItem?: VisibilityDBOMenuItems;
}

/** What a company can open with the bank. */
export const newProducts: NewProduct[] = [
  { title: 'Счёт', image: Icons.rub, routeParams: pageAddresses.newAccount },
  { title: 'Корпоративная карта', image: Icons.cards, routeParams: pageAddresses.newCard, menuItem: VisibilityDBOMenuItems.NewCard },
  { title: 'Депозит', image: Icons.cash, routeParams: pageAddresses.newDeposit, menuItem: VisibilityDBOMenuItems.NewDeposit },
  { title: 'Кредит', image: Icons.tariff, routeParams: pageAddresses.newCredit },
  {
    title: 'Зарплатный проект',
    image: Icons.salary,
    routeParams: pageAddresses.salaryProject,
    menuItem: VisibilityDBOMenuItems.SalaryProject,
  },
];
