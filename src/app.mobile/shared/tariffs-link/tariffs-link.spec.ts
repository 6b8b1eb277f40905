/*
 * Checks what the tariffs link leaves on the page: a link, plain text or nothing. Each row of the
 * table gives the conditions and then the expected text and `href`.
 */
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideTranslateService } from '@ngx-translate/core';
import { of } from 'rxjs';

import { PossibleStartsService } from 'src/app.mobile/pages/cabinet/payments/possible-starts.service';
import { TariffsLinkComponent } from './tariffs-link.component';

interface Case {
  address?: string;
  /**
   * Not an input of the component: it is split off below and becomes the answer of the replaced
   * service.
   */
  isOffered?: boolean;
  onlyLinked?: boolean;
}

it.each<[string, Case, string, string | undefined]>([
  ['a link to the cabinet', { isOffered: true }, 'Тарифы', '/cabinet/tariffs'],
  ['a link to the bank’s site', { address: 'https://velmora.example/', onlyLinked: true }, 'Тарифы', 'https://velmora.example/'],
  ['a part of a sentence', {}, 'Тарифы', undefined],
  ['nothing, where it would be a lone word', { onlyLinked: true }, '', undefined],
])('the bank’s prices are %s', (_, { isOffered = false, ...inputs }, text, address) => {
  const starts = { provide: PossibleStartsService, useValue: { has: () => of(isOffered) } };
  TestBed.configureTestingModule({ providers: [provideRouter([]), provideTranslateService(), starts] });
  const fixture = TestBed.createComponent(TariffsLinkComponent);
  for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
  fixture.detectChanges();
  const element = fixture.nativeElement as HTMLElement;
  // Without a link `querySelector` gives null, which `?.` turns into the undefined that the rows
  // expect.
  expect([element.textContent?.trim(), element.querySelector('a')?.getAttribute('href')]).toEqual([text, address]);
});
