import { Icons } from 'corvane/mobile/custom-icon/icons';

export interface CabinetTab {
  /** The first segment of its addresses below "/cabinet". */
  path: string;
  title: string;
  icon: Icons;
  trackerEvent?: string;
}

export const mainTab: CabinetTab = { path: 'main', title: 'Главная', icon: Icons.home };
export const historyTab: CabinetTab = { path: 'documents', title: 'История', icon: Icons.history, trackerEvent: 'TabHistory' };
export const chatTab: CabinetTab = { path: 'chat-and-mail', title: 'Чат и письма', icon: Icons.chat };
export const otherTab: CabinetTab = { path: 'other', title: 'Еще...', icon: Icons.other };

/** The second tab is one of these, depending on what the company can do. */
export const paymentsTabs = {
  create: { path: 'payments', title: 'Создать', icon: Icons.create, trackerEvent: 'TabCreate' },
  invoices: { path: 'payments', title: 'Создать', icon: Icons.create, trackerEvent: 'TabInvoices' },
  /** Without an account there are only applications. */
  orders: { path: 'payments', title: 'Заявки', icon: Icons.history, trackerEvent: 'TabOrders' },
} satisfies Record<string, CabinetTab>;
