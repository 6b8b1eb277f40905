/*
 * Serves the bank's notices to a company's users and manages the phones that get them as pushes.
 * Opening the list marks its notices as seen, which brings the unread count to zero. Registering a
 * phone stores only its token and owner; whether pushes are on, and for which phone, is worked out
 * from the claims that the user has made as documents. The notices, the seen ids, the phones, the
 * offers and the reports share one book kept by the bank.
 */
import dayjs from 'dayjs';

import { DocumentStatuses } from 'corvane/document/core/document-statuses';
import { DocumentTypes } from 'corvane/document/core/document-types.enum';
import { ServiceStatus } from 'corvane/user/models/service-status.enum';
import { UserModuleOptions } from 'corvane/user/models/user-module.options';
import type { BankNotice, DevicePushStatus, PushClaimDto, PushReportDto, UnreadNoticesDto } from 'corvane/user/push/push.dto';
import { PushStatus, SetService } from 'corvane/user/push/push.enums';
import { documentsOf, registerDocument } from '../documents/engine';
import type { Bank } from '../frame/bank';
import { feature, refuse } from '../frame/feature';
import type { Company, User } from '../frame/people';

interface PushDevice {
  login: string;
  token: string;
  model: string;
}

interface NoticeBook {
  /** The notices by company, the newest first. */
  notices: Map<string, BankNotice[]>;
  /** The ids of the notices that the user has seen, by login and company. */
  seen: Map<string, string[]>;
  /** The phones that get pushes, by the device's id. */
  devices: Map<string, PushDevice>;
  /** The combinations of session and company in which push notices have been offered. */
  offered: Set<string>;
  /** The phones' reports about pushes that they have received. */
  reports: PushReportDto[];
}

export function noticeBook(bank: Bank): NoticeBook {
  return bank.keep('notices', makeBook).value;
}

/** The bank's notices, and the phones to which they are pushed. */
export default feature('notices', ({ app, bank, at }) => {
  const endPoints = UserModuleOptions.Instance.EndPoints;
  // Seen ids are kept per login and company, so a user of two companies has a separate count in
  // each. In the initial data, demo has seen one of the three notices of company 1001, which
  // leaves a count of 2.
  const unseen = (user: User, company: Company) => {
    const seen = noticeBook(bank).seen.get(`${user.login}/${company.id}`) ?? [];
    return (noticeBook(bank).notices.get(company.id) ?? []).filter(({ id }) => !seen.includes(id));
  };

  app.get(at(endPoints.notificationsList()), ({ company, user }) => {
    const notices = noticeBook(bank).notices.get(company.id) ?? [];
    // Reading the list has this side effect: the stored ids are replaced by those of the notices
    // just returned. Notices added later are therefore unread again.
    noticeBook(bank).seen.set(
      `${user.login}/${company.id}`,
      notices.map(({ id }) => id),
    );
    return notices;
  });

  app.get(at(endPoints.unreadNotificationsCount()), ({ company, user }): UnreadNoticesDto => ({ count: unseen(user, company).length }));

  app.get<{ Querystring: { id?: string } }>(at(endPoints.notificationImage()), ({ company, query }, reply) => {
    const notice = noticeBook(bank)
      .notices.get(company.id)
      ?.find(({ notificationPicture }) => notificationPicture === query.id);
    // The id has to be tested as well. Without it, a request with no id would match the first
    // notice that has no picture, because both values are undefined.
    if (!notice || !query.id) refuse(404, 4041, 'Картинка не найдена');
    return reply.type('image/svg+xml').send(draw(notice.notificationHeader));
  });

  registerDocument(bank, {
    type: DocumentTypes.doc_push_notify,
    title: 'Заявление на PUSH-уведомления',
    // An employee of the bank switches the service.
    onSent: (document) => (document.status = DocumentStatuses.in_progress),
  });

  /** The device that gets the pushes is determined only by the claims that have been carried out. */
  const serviceOf = (user: User, company: Company) => {
    const claims = documentsOf(bank)
      .of(company.id, DocumentTypes.doc_push_notify)
      .filter(({ createdBy }) => createdBy === user.login);
    // The last finished claim in the list decides. If it switches the service on, its body names
    // the phone that holds the service; if it switches the service off, there is no holder,
    // whatever earlier claims said.
    const done = claims.findLast(({ status }) => status === DocumentStatuses.end)?.body as PushClaimDto | undefined;
    return {
      isInProgress: claims.some(({ status }) => [DocumentStatuses.in_progress, DocumentStatuses.send].includes(status)),
      holder: done?.action === SetService.ON ? done : undefined,
    };
  };

  app.get<{ Querystring: { deviceId?: string; token?: string } }>(
    at(endPoints.CheckDeviceNotify('', '')),
    ({ company, query: { deviceId = '', token }, session, user }): DevicePushStatus => {
      const { holder, isInProgress } = serviceOf(user, company);
      // The empty default for deviceId matters here: with no holder and no id in the query, two
      // undefined values would otherwise count as the same phone.
      const isHere = holder?.deviceId === deviceId;
      const { devices, offered } = noticeBook(bank);
      const visit = `${session!.id}/${company.id}`;
      // Read before the visit is added, so the first check in a session and company answers
      // 'false' in enterAfter, and each later one 'true'.
      const wasOffered = offered.has(visit);
      offered.add(visit);
      // A claim in progress takes precedence over everything else. Otherwise the code depends on
      // the holder: this phone gives NOT_AVAILABLE, another phone gives ANOTHER_DEVICE_FOUND, and
      // none gives AVAILABLE. changePush is 'true' only on the holding phone, when its stored
      // token differs from the one sent or the phone isn't registered. Both flags travel as
      // strings.
      return {
        status: isInProgress ? ServiceStatus.IN_PROGRESS : holder ? ServiceStatus.ON : ServiceStatus.OFF,
        code: isInProgress || isHere ? PushStatus.NOT_AVAILABLE : holder ? PushStatus.ANOTHER_DEVICE_FOUND : PushStatus.AVAILABLE,
        deviceId: holder?.deviceId,
        deviceName: holder?.deviceName,
        changePush: String(isHere && devices.get(deviceId)?.token !== token),
        enterAfter: String(wasOffered),
      };
    },
  );

  app.put<{ Querystring: { deviceId?: string; model?: string; token?: string } }>(
    at(endPoints.RegistrationDeviceNotify('', '', '', '')),
    ({ query: { deviceId, model = '', token }, user }) => {
      if (!deviceId || !token) refuse(400, 4000, 'Укажите устройство');
      // One device id has one entry, so registering again replaces its token, model and owner.
      // This alone doesn't switch the pushes on.
      noticeBook(bank).devices.set(deviceId, { login: user.login, model, token });
      return {};
    },
  );

  // Returns the stored device itself, so that a caller can change it in place. An unknown phone
  // and another user's phone get the same 404.
  const ownDevice = (user: User, id = '') => {
    const device = noticeBook(bank).devices.get(id);
    return device?.login === user.login ? device : refuse(404, 4041, 'Устройство не найдено');
  };

  app.delete<{ Querystring: { id?: string } }>(at(endPoints.UnsubscribeDeviceNotify('')), ({ query: { id = '' }, user }) => {
    // Called only for its check: it throws before the deletion if the phone isn't the user's.
    ownDevice(user, id);
    noticeBook(bank).devices.delete(id);
    return {};
  });

  app.put<{ Querystring: { deviceId?: string; token?: string } }>(at(endPoints.updatePushToken('', '')), ({ query, user }) => {
    // The left side is evaluated first, so a wrong device gives 404 even if the token is missing
    // too. An empty token throws before the assignment, and the old one stays.
    ownDevice(user, query.deviceId).token = query.token || refuse(400, 4000, 'Укажите токен');
    return {};
  });

  app.post<{ Body: PushClaimDto }>(at(endPoints.pushService()), ({ body, company, user }) => {
    const { action, deviceId } = body ?? {};
    if (!deviceId || !Object.values<string>(SetService).includes(action)) refuse(400, 4000, 'Укажите устройство');
    // A user can have one claim at a time in progress in a company, since serviceOf could not tell
    // which of two pending claims will decide.
    if (serviceOf(user, company).isInProgress) refuse(409, 4091, 'Ваша прошлая заявка ещё обрабатывается');
    // Adding the claim changes nothing about the service yet: serviceOf names a holder only once a
    // claim has reached the end status.
    const claim = documentsOf(bank).add({
      companyId: company.id,
      type: DocumentTypes.doc_push_notify,
      body: { ...body },
      createdBy: user.login,
    });
    return documentsOf(bank).toIdentity(claim);
  });

  /** Also allowed before the second factor, as its code may come by push. */
  app.post<{ Body: PushReportDto }>(at(endPoints.pushStatus()), { config: { halfOpen: true } }, ({ body }) => {
    if (!body?.msgId) refuse(400, 4000, 'Укажите сообщение');
    noticeBook(bank).reports.push(body);
    return {};
  });
});

/**
 * The dates are counted back from the moment of creation, so the notices start out 1, 6 and 20
 * days old. They are written newest first, the order in which the list is returned.
 */
function makeBook(): NoticeBook {
  const day = (ago: number) => dayjs().subtract(ago, 'day').toISOString();
  return {
    notices: new Map([
      [
        '1001',
        [
          {
            id: '3',
            notificationHeader: 'Новые тарифы с 1 февраля',
            notificationSendDate: day(1),
            notificationText: 'Переводы между своими счетами останутся бесплатными.\nПосмотрите, что изменится в вашем пакете услуг.',
            notificationPicture: 'tariffs',
            notificationButtonLink: '/cabinet/tariffs',
          },
          {
            id: '2',
            notificationHeader: 'Как мы работаем в праздники',
            notificationSendDate: day(6),
            notificationText: 'Платежи внутри банка проходят круглосуточно, в другие банки — с первого рабочего дня.',
            notificationButtonLink: 'https://business.velmora.example/holidays',
          },
          {
            id: '1',
            notificationHeader: 'Осторожно, мошенники',
            notificationSendDate: day(20),
            notificationText: 'Сотрудники банка никогда не спрашивают коды из сообщений.',
          },
        ],
      ],
    ]),
    seen: new Map([['demo/1001', ['1']]]),
    devices: new Map([['iphone-15-pro', { login: 'demo', token: 'former', model: 'iPhone 15 Pro' }]]),
    offered: new Set(),
    reports: [],
  };
}

function draw(title: string): string {
  // The title becomes text inside XML, where a bare < or & would make the picture unreadable, so
  // both are removed.
  const text = title.replace(/[<&]/g, '');
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 640 320"><rect width="640" height="320" fill="#dcebe6"/><circle cx="540" cy="70" r="150" fill="#b5d6cb"/><text x="40" y="280" font-family="sans-serif" font-size="34" fill="#14463a">${text}</text></svg>`;
}
