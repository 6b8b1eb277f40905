import { Icons } from 'corvane/mobile/custom-icon/icons';
import { VisibilityDBOMenuItems } from 'corvane/user/models/visibility-dbo-menu-items';
import { pageAddresses } from '../../page-addresses';

export interface NewProduct {
  title: string;
  image: Icons;
  routeParams: string;
  /** The item of the bank's menu that can hide the product. */
  menuItem?: VisibilityDBOMenuItems;
}

/** The products that a company can open. */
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
