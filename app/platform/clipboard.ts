/** Where people put a text to paste it elsewhere. */
export interface Clipboard {
  /** Whether it is there now. */
  write(text: string): Promise<boolean>;
}

export const clipboard: Clipboard = {
  async write(text) {
    // Without HTTPS a browser has only the old way.
    if (!navigator.clipboard) return copySelected(text);
    return navigator.clipboard.writeText(text).then(
      () => true,
      () => copySelected(text),
    );
  },
};

function copySelected(text: string): boolean {
  const focused = document.activeElement;
  const field = document.createElement("textarea");
  field.value = text;
  field.readOnly = true; // or a phone shows its keyboard
  field.style.position = "fixed";
  document.body.append(field);
  field.select();
  const isCopied = document.execCommand("copy");
  field.remove();
  if (focused instanceof HTMLElement) focused.focus();
  return isCopied;
}
