import { ChangeDetectionStrategy, Component, ViewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, RouteReuseStrategy, Router } from '@angular/router';
import { IonicRouteStrategy, IonRouterOutlet } from '@ionic/angular';

import { putShownPageLast } from './page-stack';

@Component({ selector: 'test-form', changeDetection: ChangeDetectionStrategy.Eager, template: '' })
class FormComponent {}

@Component({ selector: 'test-list', changeDetection: ChangeDetectionStrategy.Eager, template: '' })
class ListComponent {}

@Component({ selector: 'test-main', changeDetection: ChangeDetectionStrategy.Eager, template: '' })
class MainComponent {}

@Component({
  selector: 'test-frame',
  changeDetection: ChangeDetectionStrategy.Eager,
  imports: [IonRouterOutlet],
  template: `<ion-router-outlet tabs="true" />`,
})
class FrameComponent {
  @ViewChild(IonRouterOutlet) outlet!: IonRouterOutlet;
}

/** Against the kit itself: an update that keeps its pages in another way must fail here. */
it('ends the page that gives up its place, not the one that was opened last', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'main', component: MainComponent },
        { path: 'form', component: FormComponent },
        { path: 'list', component: ListComponent },
      ]),
      { provide: RouteReuseStrategy, useClass: IonicRouteStrategy },
    ],
  });
  const frame = TestBed.createComponent(FrameComponent);
  frame.detectChanges();
  const router = TestBed.inject(Router);
  const pages = () => [...frame.nativeElement.querySelectorAll('test-main, test-form, test-list')].map(({ localName }) => localName).sort();
  for (const page of ['/main', '/form', '/list', '/form']) await router.navigateByUrl(page);
  await vi.waitFor(() => expect(pages()).toEqual(['test-form', 'test-list', 'test-main']));

  putShownPageLast(frame.componentInstance.outlet);
  await router.navigateByUrl('/main', { replaceUrl: true });
  await vi.waitFor(() => expect(pages()).toEqual(['test-list', 'test-main']));
});
