import { NgModule } from '@angular/core';

import { JsTrackerEventDirective } from 'corvane/core/event-tracker/js-tracker-event.directive';

/** The directive for templates. Its service is the application's only one, so that the tracker starts once. */
@NgModule({ imports: [JsTrackerEventDirective], exports: [JsTrackerEventDirective] })
export class JsTrackerModule {}
