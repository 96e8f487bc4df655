/** Takes the app from its loaded services to the first page: which session, which theme, which page. */

export class Bootstrap {
  start(): void {}
}

export const bootstrap = new Bootstrap();
