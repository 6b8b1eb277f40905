/** Moves the user to another page. The returned function brings them back. */
export function goElsewhere(): () => void {
  const { pathname } = location;
  history.replaceState(null, '', '/elsewhere');
  return () => history.replaceState(null, '', pathname);
}
