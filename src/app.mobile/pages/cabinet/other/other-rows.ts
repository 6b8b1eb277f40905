/*
 * Describes the menu page as data: blocks of rows, each with a caption, an icon, an address and
 * sometimes a condition. The page that renders them passes the flags from the bank's menu and the
 * client's state to isShown, so the conditions here need no services. A condition sees only these
 * two arguments.
 */
import { Icons } from 'corvane/mobile/custom-icon/icons';
import { LinkBlock, PageLink } from 'src/app.mobile/shared/link-blocks/link-blocks.component';
import { pageAddresses } from '../page-addresses';

/** The items that the bank's menu can show or hide. */
export interface OtherMenuItems {
  actions: boolean;
  rkoPackages: boolean;
  salaryProject: boolean;
  electronicCheckbook: boolean;
  cashOrder: boolean;
  cashOperations: boolean;
  currencyControl: boolean;
  currencyExchange: boolean;
}

export interface OtherRow extends PageLink {
  /**
   * A row without this method has no condition of its own and depends only on whether its page
   * exists.
   */
  isShown?(menuItems: OtherMenuItems, isOldClient: boolean): boolean;
}

export type OtherBlock = LinkBlock<OtherRow>;

/** The sections without a tab of their own, in the order of the page. */
export const otherBlocks: OtherBlock[] = [
  {
    title: 'Акции и возможности',
    rows: [
      { caption: 'Сельванто', icon: Icons.presents, link: pageAddresses.invitePartner, isShown: ({ actions }) => actions },
      { caption: 'Защита бизнеса', icon: Icons.lumerant, link: pageAddresses.businessProtection },
    ],
  },
  {
    title: 'Продукты и обслуживание',
    rows: [
      { caption: 'Тарифы для бизнеса', icon: Icons.tariff, link: pageAddresses.tariffs, isShown: ({ rkoPackages }) => rkoPackages },
      {
        caption: 'Зарплатный проект',
        icon: Icons.salary,
        link: pageAddresses.salaryProject,
        // The menu flag isn't enough: a company without accounts has isOldClient false and doesn't
        // get this row.
        isShown: ({ salaryProject }, isOldClient) => salaryProject && isOldClient,
      },
    ],
  },
  {
    title: 'Финансовые операции',
    rows: [
      {
        caption: 'Операции с наличными',
        icon: Icons.cash,
        link: pageAddresses.cash,
        // The section needs at least one way to work with cash. With cashOrder true and
        // electronicCheckbook false, (false || true) leaves the decision to cashOperations.
        isShown: ({ cashOperations, cashOrder, electronicCheckbook }) => (electronicCheckbook || cashOrder) && cashOperations,
      },
      {
        caption: 'Валютный контроль',
        icon: Icons.control,
        link: pageAddresses.currencyControl,
        isShown: ({ currencyControl }) => currencyControl,
      },
      {
        caption: 'Обмен валют',
        icon: Icons.exchange,
        link: pageAddresses.currencyExchange,
        isShown: ({ currencyExchange }) => currencyExchange,
      },
    ],
  },
  {
    rows: [
      { caption: 'Пользователь и организации', icon: Icons.client, link: pageAddresses.user },
      { caption: 'Настройки', icon: Icons.settings, link: pageAddresses.settings },
      { caption: 'Связь с банком', icon: Icons.contact, link: pageAddresses.contactBank },
      { caption: 'Отделения и банкоматы', icon: Icons.atms, link: pageAddresses.offices },
    ],
  },
];
