/*
 * Shows a sample mailbox with a row of folders above a list of letters. Choosing a folder moves
 * only the highlight, and the same letters are listed under each one. A tap on a letter leads to
 * the sign-in page. The first folder is selected again once the page is left.
 */
import { ChangeDetectionStrategy, Component } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';

import { ContainerWithArrowComponent } from 'corvane/shared/components/container-with-arrow/container-with-arrow.component';
import { ContainerWithShadowComponent } from 'corvane/shared/components/container-with-shadow/container-with-shadow.component';
import { PageComponent } from 'src/app.mobile/shared/page/page.component';

/**
 * The letters share this body, which each entry of mails takes in through the shorthand property.
 */
const text = 'Уважаемый клиент!\n...'; // untranslated

@Component({
  selector: 'app-demo-mail',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [ContainerWithArrowComponent, ContainerWithShadowComponent, PageComponent, RouterLink, TranslatePipe],
  template: `
    <app-page title="Письма" [showBack]="false">
      <div class="folders" role="tablist">
        @for (folder of folders; track folder.value) {
          <button type="button" role="tab" [attr.aria-selected]="folder.value === selected" (click)="selected = folder.value">
            {{ folder.title | translate }}
            @if (folder.count) {
              <b>{{ folder.count }}</b>
            }
          </button>
        }
      </div>
      <app-container-with-shadow>
        @for (mail of mails; track mail.date) {
          <app-container-with-arrow routerLink="/account/login">
            <small>{{ mail.date }}</small>
            {{ mail.subject }}
            <small class="text">{{ mail.text }}</small>
          </app-container-with-arrow>
        }
      </app-container-with-shadow>
    </app-page>
  `,
  styleUrls: ['./demo-page.scss', './demo-mail.component.scss'],
})
export class DemoMailComponent {
  /**
   * The count is fixed text and isn't derived from mails. A folder without one gets no badge, but
   * the string "0" would get one, since a string that isn't empty is truthy.
   */
  readonly folders = [
    { value: '1', title: 'Входящие' },
    { value: '2', title: 'Непрочитанные', count: '5' },
    { value: '3', title: 'Исходящие' },
    { value: '4', title: 'Черновики' },
  ];
  selected = '1';
  /**
   * Rows are tracked by date, so two letters must not have the same one. The dates are ready-made
   * text and are shown as they stand.
   */
  readonly mails = [
    { date: '28 декабря 2023', subject: 'С наступающим Новым годом!', text }, // untranslated
    { date: '19 октября 2023', subject: 'Персональное предложение по депозиту', text }, // untranslated
    { date: '05 сентября 2023', subject: 'Заказ справки', text }, // untranslated
    { date: '14 июня 2023', subject: 'Запрос документов для обновления досье клиента', text }, // untranslated
    { date: '02 марта 2023', subject: 'Персональное предложение', text }, // untranslated
  ];

  /**
   * Ionic can keep the page alive between visits, so the choice of folder has to be reset by hand.
   */
  ionViewDidLeave(): void {
    this.selected = '1';
  }
}
