/*
 * Checks two kinds of confirmation: the order of events in the ready-made one, and the classes
 * that a confirmation form sets on the modal around it. The first test calls the methods of a bare
 * instance without a template, while the second renders a component inside a hand-made modal.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';

import { ActionButton } from 'corvane/core/modals/action-button';
import { ConfirmFormModalComponent } from 'corvane/other-front-ends/mobile/modals/contents/confirm-form-modal.component';
import { DefaultConfirmMobileComponent } from './default-confirm-mobile.component';

/**
 * Adds nothing, so the classes that the test finds come from the base class.
 */
@Component({ selector: 'test-form', changeDetection: ChangeDetectionStrategy.Eager, template: '' })
class FormComponent extends ConfirmFormModalComponent {}

it('a confirmation runs the handler of the tapped button, then closes, and never submits', () => {
  const confirm = new DefaultConfirmMobileComponent();
  const heard: string[] = [];
  const [yes, no] = [new ActionButton('Да'), new ActionButton('Нет')];
  yes.onClick = () => heard.push('yes');
  no.onClick = () => heard.push('no');
  confirm.cancel.subscribe(() => heard.push('cancel'));
  confirm.submit.subscribe(() => heard.push('submit'));

  // Replaces the default buttons by those whose handlers write to `heard`.
  confirm.initialize('Удалить?', yes, no);
  confirm.onComplete();
  confirm.onCancel();

  // Handlers and outputs write to one list, so their order is checked too: each handler comes
  // before its own `cancel`.
  expect(heard).toEqual(['yes', 'cancel', 'no', 'cancel']);
});

it('a confirmation form adapts the width of its container', async () => {
  const form = TestBed.createComponent(FormComponent);
  const modal = document.createElement('div');
  modal.className = 'modal';
  modal.innerHTML = '<button class="modal__close"></button>';
  modal.append(form.nativeElement);
  form.detectChanges();
  // Lets timers with a shorter delay run before the classes are read.
  await new Promise((resolve) => setTimeout(resolve, 5));
  expect(modal.className).toBe('modal modal__confirm_width-auto');
  expect(modal.firstElementChild?.className).toBe('modal__close confirm__close confirm__close_top-44');
});
