/*
 * Checks how product actions reach the router, the modal, the clipboard and the checkbook claim,
 * and how two small view classes merge new texts. The service cases call handleProductAction as a
 * list would, so they also cover the choice of the method in the base class. Each case gets fresh
 * doubles from create, so recorded calls don't leak from one to the next.
 */
import { Router } from '@angular/router';
import { firstValueFrom, lastValueFrom, of, throwError } from 'rxjs';

import { ElectronicCheckbookActionType } from 'corvane/claims/electronic-checkbook/data/enums/electronic-checkbook-action-type.enum';
import { ElectronicCheckbookCreateFormManagerService } from 'corvane/claims/electronic-checkbook/electronic-checkbook-create-form-manager.service';
import { ErrorModel } from 'corvane/core/http-requests/models/error.model';
import { IModalService } from 'corvane/core/modals/i-modal.service';
import { ClipboardService } from 'corvane/core/utils/clipboard.service';
import { AccountModel } from 'corvane/products/core/models/account.model';
import { CardModel } from 'corvane/products/core/models/card.model';
import { CreditLineModel } from 'corvane/products/core/models/credit-line.model';
import { CreditModel } from 'corvane/products/core/models/credit.model';
import { ProductService } from 'corvane/products/core/product.service';
import { AppProductActionService } from './app-product-action.service';
import { BlockInfoMobileComponent } from './block-info-mobile.component';
import { RenameExecutorViewModel } from './rename-executor.view-model';

describe('AppProductActionService', () => {
  // Returns the doubles with the service, so that a case can read their calls or change their
  // answers. The clipboard service is a real one on the same modal double, which lets its error
  // message be checked too.
  function create() {
    const router = { navigate: vi.fn() };
    const products = { toggleVisibility: vi.fn() };
    const modal = { showInfo: vi.fn(), showSuccess: vi.fn(), showError: vi.fn() };
    // Both steps answer synchronously with success. A case that needs a failure replaces the
    // answer of applyAction.
    const checkbook = {
      initialize: vi.fn((claim) => of(claim)),
      applyAction: vi.fn(() => of(undefined)),
      successOrderMessage: 'Заявка отправлена в банк.',
    };
    const service = new AppProductActionService(
      router as Partial<Router> as Router,
      products as Partial<ProductService> as ProductService,
      modal as Partial<IModalService> as IModalService,
      checkbook as unknown as ElectronicCheckbookCreateFormManagerService,
      new ClipboardService(modal as Partial<IModalService> as IModalService),
    );
    return { service, router, products, modal, checkbook };
  }

  // The ids go in as numbers and are expected as texts in the path. The card has the id of its
  // account as well, since its page lies under the account.
  it.each([
    ['an account', new AccountModel({ id: 42 }), ['/cabinet', 'account', '42']],
    ['a credit', new CreditModel({ id: 42 }), ['/cabinet', 'credit', '42']],
    ['a credit line', new CreditLineModel({ id: 42 }), ['/cabinet', 'credit', 'details-line', '42']],
    ['a card', new CardModel({ id: 42, accountId: 7 }), ['/cabinet/account', '7', 'card', '42']],
  ])('opens %s', (_, product, path) => {
    const { service, router } = create();
    service.handleProductAction(product, 'select');
    // Only the first argument of the first navigation is compared, so extras such as query
    // parameters would go unnoticed.
    expect(router.navigate.mock.calls[0]?.[0]).toEqual(path);
  });

  it('runs the action once, and tells every subscriber when it has ended', async () => {
    const { service, products } = create();
    const account = new AccountModel({});
    const end = service.handleProductAction(account, 'hide');
    // Nobody has subscribed to end yet, so this shows that the action runs without a subscription.
    expect(products.toggleVisibility).toHaveBeenCalledExactlyOnceWith(account, false);
    // Both subscribe after the action has ended. An AsyncSubject repeats its last value to late
    // subscribers, and firstValueFrom would reject if the stream completed without one.
    await Promise.all([firstValueFrom(end), lastValueFrom(end)]);
    expect(products.toggleVisibility).toHaveBeenCalledTimes(1);
  });

  // The list holds all the messages expected from both calls together: one for "block", none for
  // "softblock", which leads to a page instead.
  it.each([
    ['block', ['Карта не может быть разблокирована.']],
    ['softblock', []],
  ])('for an unblocking of a card with the status "%s" shows the right message', (status, messages) => {
    const { service, modal } = create();
    service.handleProductAction(new CardModel({ status }), 'unblock');
    // An account with the same status must add no message, as only cards can be unblocked here.
    service.handleProductAction(new AccountModel({ status }), 'unblock');
    expect(modal.showInfo.mock.calls.flat()).toEqual(messages);
  });

  it('sends the claim to switch off the electronic checkbook, and also ends after a failure', async () => {
    const { service, modal, checkbook } = create();
    // Waiting for the last value also proves that the stream emits before it completes.
    await lastValueFrom(service.handleProductAction(new AccountModel({ id: 1 }), 'disable_electronic_checkbook'));
    expect(checkbook.initialize).toHaveBeenCalledWith(expect.objectContaining({ ActionType: ElectronicCheckbookActionType.DELETE }), {
      accId: '1',
    });
    expect(checkbook.applyAction).toHaveBeenCalledWith(expect.anything(), 'save_and_sign');
    expect(modal.showSuccess).toHaveBeenCalledWith('Заявка отправлена в банк.');

    const error = ErrorModel.create('Нет прав');
    // From here on applyAction fails, while the calls recorded above remain.
    checkbook.applyAction.mockReturnValue(throwError(() => error));
    // This resolves although the claim fails, because handleProductAction ends its stream in the
    // same way after an error. The user learns of the failure through the modal.
    await lastValueFrom(service.handleProductAction(new AccountModel({ id: 1 }), 'disable_electronic_checkbook'));
    expect(modal.showError).toHaveBeenCalledWith(error);
  });

  it('shows an error when there is nothing to copy', () => {
    const { service, modal } = create();
    // The copy works without a product, because this action is run before the check for one. The
    // empty list becomes an empty text, which the clipboard service reports as an error.
    service.handleProductAction(null, 'copySwiftRequisites', []);
    expect(modal.showError).toHaveBeenCalledWith('Не удалось скопировать в буфер обмена');
  });
});

it('the name editor shows the new name at once', () => {
  const name = new RenameExecutorViewModel('1', 'Расчётный счёт', null, { withQuotes: true });
  const heard = vi.fn();
  name.OnUpdatingName.subscribe(heard);
  name.updateAlias('Мой счёт');
  // The same name again still notifies the listeners, hence the 2 below.
  name.updateAlias('Мой счёт');
  expect([name.FormattedTitle, heard.mock.calls.length]).toEqual(['«Мой счёт»', 2]);
  // An empty alias brings back the name given to the constructor, again in quotes.
  name.updateAlias('');
  expect(name.FormattedTitle).toBe('«Расчётный счёт»');
});

it('the block information keeps fields that newer data leaves empty', () => {
  // A plain instance is enough, as only the merge is tested and no template is drawn.
  const info = new BlockInfoMobileComponent();
  info.fillModel({ blockTitle: 'Блокировка', blockAddInfo: 'До 1 мая' });
  info.fillModel({ blockTitle: 'Арест', blockAddInfo: '' });
  // A call without data must change nothing.
  info.fillModel();
  // The title is replaced, the kind was never given and stays empty, and the additional text
  // outlives the empty one of the second call.
  expect(info.Model).toEqual({ blockTitle: 'Арест', blockTypeCaption: '', blockAddInfo: 'До 1 мая' });
});
