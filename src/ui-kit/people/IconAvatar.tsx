/** A circle in the tenant's colour with one icon or character, in place of a person's picture. */
import type { Theme } from "@emotion/react";
import styled from "@emotion/styled";
import type { ReactNode } from "react";
import { Icon } from "../icons/Icon";
import { IconName } from "../icons/IconName";
import { KitThemeColors } from "../theme/KitThemeColors";
import { tenantColors } from "../theme/tenantColors";

/** A white tenant's circle would not be seen, nor an icon that is hardly darker than its circle. */
function colors({ theme }: { theme: Theme }) {
  const tenant = tenantColors(theme);
  return {
    color: tenant?.onPrimary ?? KitThemeColors.themeForeground({ theme }),
    background: tenant?.primary ?? KitThemeColors.themeBackground({ theme }),
  };
}

const Circle = styled.div`
  flex: none;
  width: 36px;
  height: 36px;
  border-radius: 50%;
  font-size: 17px;
  line-height: 36px;
  text-align: center;
  user-select: none;
  ${colors}

  .yq-icon {
    line-height: inherit;
  }
`;

export function IconAvatar({ char = IconName.ring }: { char?: string }): ReactNode {
  return (
    <Circle>
      <Icon char={char} />
    </Circle>
  );
}

export function CharAvatar({ char, fontFamily }: { char: string; fontFamily: string }): ReactNode {
  return (
    <Circle aria-hidden style={{ fontFamily: `${fontFamily}, sans-serif` }}>
      {char}
    </Circle>
  );
}
