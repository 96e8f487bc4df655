/** What the company has agreed with the outside video platform, and tokens to play its videos. */
import { path } from "./path";
import { RestClient } from "./RestClient";

export interface MovingimageConfig {
  uploadEnabled?: boolean;
  /** The company's own video host. */
  whitelabelDomain?: string;
  /** How long a playback token is valid. */
  expiryTimeSeconds?: number;
}

export interface MovingimageToken {
  token: string;
  playerId: string;
}

export class MovingimagePlatformClient extends RestClient {
  private static instance?: MovingimagePlatformClient;

  static getInstance(): MovingimagePlatformClient {
    return (MovingimagePlatformClient.instance ??= new MovingimagePlatformClient());
  }

  constructor() {
    super({ pathPrefix: "/api/movingimage" });
  }

  getClientConfig(): Promise<MovingimageConfig> {
    return this.get<MovingimageConfig>({ endpoint: "/config" });
  }

  getToken(videoId: string): Promise<MovingimageToken> {
    return this.get<MovingimageToken>({ endpoint: path`/${videoId}/token` });
  }
}
