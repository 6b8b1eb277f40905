import 'zone.js';
import 'zone.js/testing';

import { registerDocumentKinds } from 'corvane/document/kinds/document-kind';
import { allKinds } from 'src/app.mobile/document-kinds';
import './on-day';

registerDocumentKinds(allKinds);

// The files of a worker share one page: no test may depend on what an earlier one left behind.
beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});
