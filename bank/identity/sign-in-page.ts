/** The identity service's sign-in page, without scripts. */
export function signInPage(error = ''): string {
  // The form has no action, so the browser posts it back to the address from which the page was
  // loaded, and the handler there must read the fields `login` and `password`. An empty `error`
  // leaves out the paragraph, while a given one is announced by screen readers because of its
  // role. The doctype must stay the very first output, or browsers switch to quirks mode.
  return `<!doctype html>
<html lang="ru">
  <head>
    <meta charset="utf-8" />
    <meta name="viewport" content="width=device-width, initial-scale=1" />
    <title>Вход в банк</title>
    <style>
      body { display: grid; place-items: center; min-height: 100vh; margin: 0; font: 16px/24px system-ui, sans-serif; color: #1e1a2b; background: #f5f5f5; }
      form { display: grid; gap: 16px; box-sizing: border-box; width: min(100% - 32px, 360px); padding: 24px; background: #fff; border-radius: 16px; }
      h1 { margin: 0; font-size: 22px; }
      label { display: grid; gap: 4px; color: #666270; }
      input { padding: 12px 16px; font: inherit; border: 1px solid #8b8794; border-radius: 12px; }
      button { min-height: 48px; font: 600 16px/24px system-ui, sans-serif; color: #fff; background: #472682; border: 0; border-radius: 12px; }
      p { margin: 0; color: #c4293a; }
    </style>
  </head>
  <body>
    <form method="post">
      <h1>Единый вход</h1>
      ${error ? `<p role="alert">${error}</p>` : ''}
      <label>Логин <input name="login" autocomplete="username" autofocus required /></label>
      <label>Пароль <input name="password" type="password" autocomplete="current-password" required /></label>
      <button>Войти</button>
    </form>
  </body>
</html>`;
}
