/*
 * Gives a company its contacts at the bank, takes messages for the bank, and handles the
 * recommendation of partners through an invite code or a phone number. The contacts are a fixed
 * table, while messages, codes and partners are collected in three separate stores kept by the
 * bank.
 */
import { BankContactsEndPoints, FeedbackEndPoints } from 'corvane/bank-contacts/bank-contacts.end-points';
import type { BankContactsDto } from 'corvane/bank-contacts/bank-contacts.service';
import { InviteParnterEndPoints } from 'corvane/partners/invite-partner.end-points';
import type { PartnerContactsDto } from 'corvane/partners/invite-partner.service';
import { feature, refuse } from '../frame/feature';

const contacts: Record<string, BankContactsDto> = {
  '1001': {
    manager: { ManagerName: 'Лебедева Ольга Игоревна', PhoneNumber: '+74950000117' },
    currUser: { CurrUserName: 'Зимин Павел Андреевич', CurrUserPhone: '+74950000141' },
  },
  '2001': { manager: { ManagerName: 'Гаврилов Антон Сергеевич', PhoneNumber: '+78120000123' } },
};

/** The company's manager, its messages to the bank, and the partners that it recommends. */
export default feature('partners', ({ app, bank, at }) => {
  const feedback = bank.keep('feedback', (): { login: string; body: string }[] => []);
  const codes = bank.keep('invite-codes', () => new Map<string, string>());
  const partners = bank.keep('partners', (): PartnerContactsDto[] => []);

  // A company without an entry gets an empty object and not an error.
  app.get(at(BankContactsEndPoints.Contacts), ({ company }) => contacts[company.id] ?? {});

  app.post<{ Body?: { body?: string } }>(at(FeedbackEndPoints.GetCreateMessageAPIUrl), ({ body, user }) => {
    // Trimming serves only the check, so a message of spaces is refused but an accepted one is
    // stored as typed.
    if (!body?.body?.trim()) refuse(400, 4002, 'Напишите сообщение');
    feedback.value.push({ login: user.login, body: body.body });
    return {};
  });
  app.get('/sandbox/feedback', () => feedback.value);

  /** Each user always gets the same code. */
  app.post(at(InviteParnterEndPoints.GetInviteCodeAPIUrl), ({ user }, reply) => {
    // A new code is drawn only if the login has none; storing it again afterwards changes nothing
    // for a known user.
    const code = codes.value.get(user.login) ?? `V${bank.code()}`;
    codes.value.set(user.login, code);
    return reply.type('text/plain').send(code);
  });

  app.post<{ Body: PartnerContactsDto }>(at(InviteParnterEndPoints.GetSendPartnerConactsAPIUrl), ({ body }) => {
    // Takes exactly 11 digits beginning with 79, so a leading plus or spaces are refused. A
    // missing phone is tested as the word "undefined" and fails too.
    if (!/^79\d{9}$/.test(body?.partner_phone)) refuse(400, 4002, 'Проверьте номер телефона');
    // The list is common to all companies, so a number that one has recommended is refused to the
    // others as well.
    if (partners.value.some(({ partner_phone }) => partner_phone === body.partner_phone))
      refuse(409, 4093, 'Этот номер уже передан в банк');
    partners.value.push(body);
    return {};
  });
});
