import { Route, Routes } from '@angular/router';

type Screen = Pick<Route, 'component' | 'data' | 'loadComponent' | 'providers'>;

/** The routes of a form that starts from a document: to copy it, and to change it (`editMode`). */
export function storedFormRoutes(path: string, screen: Screen): Routes {
  const start = path && `${path}/`;
  return [
    { ...screen, path: `${start}repeat/:docId` },
    { ...screen, path: `${start}update/:docId`, data: { ...screen.data, editMode: true } },
  ];
}

/** The same routes, and the one for a new document. */
export function formRoutes(path: string, screen: Screen): Routes {
  return [{ ...screen, path }, ...storedFormRoutes(path, screen)];
}
