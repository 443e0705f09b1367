import { useCategories } from "#/api/categories";
import { categories as texts } from "#/i18n/ru/mode/performer/categories";
import { self_employed } from "#/i18n/ru/mode/performer/self_employed";
import type { PerformerStackParams } from "#/navigation/params";
import { useStack } from "#/navigation/useStack";
import { Button } from "#/ui/kit/Button";
import { InnerScreen } from "#/ui/kit/InnerScreen";
import { LoadingIndicator } from "#/ui/kit/LoadingIndicator";
import { Row, Rows } from "#/ui/kit/Row";
import { ScreenScroll } from "#/ui/kit/ScreenScroll";
import { Text } from "#/ui/kit/Text";
import { Loaded } from "#/ui/loaded/Loaded";
import { CategoryCard } from "./CategoryCard";
import { useChoice } from "./useChoice";
import { useStanding } from "./useStanding";

/** The categories that a performer wants to work in, and their admission to restricted work. */
export function PerformerCategoriesScreen() {
  const categories = useCategories();
  const standing = useStanding();
  const choice = useChoice();
  return (
    <InnerScreen title={texts.title} backTestID="perf-categories-back">
      <Loaded query={categories} failedText={texts.load_failed}>
        {({ items }) =>
          standing ? (
            <ScreenScroll
              bar={
                <Button
                  label={texts.save}
                  accessibilityLabel={choice.isSaving ? texts.saving : texts.save}
                  disabled={!choice.isChanged}
                  loading={choice.isSaving}
                  onPress={() => void choice.save()}
                  testID="perf-categories-save"
                />
              }
            >
              <Text color="textSecondary">{texts.subtitle}</Text>
              {!standing.isIdentityVerified && <IdentityFirst />}
              {items.map((category) => (
                <CategoryCard
                  key={category.code}
                  category={category}
                  isChosen={choice.isChosen(category.code)}
                  onToggle={() => choice.toggle(category.code)}
                  disabled={choice.isSaving}
                  standing={standing}
                />
              ))}
            </ScreenScroll>
          ) : (
            <LoadingIndicator fullScreen />
          )
        }
      </Loaded>
    </InnerScreen>
  );
}

/** Some of the rows below can't be opened before the identity check. */
function IdentityFirst() {
  const { navigate } = useStack<PerformerStackParams>();
  return (
    <Rows>
      <Row
        icon="shield-check"
        title={self_employed.go_verify}
        onPress={() => navigate("IdentIntro")}
        testID="perf-categories-identity"
      />
    </Rows>
  );
}
