/** Builds the page's furniture, shows the progress of loading and drives the game. */
export class HtmlLauncher {
  toggleFullScreen(): void {}
}
